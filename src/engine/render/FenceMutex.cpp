// The software renderer lets its painting threads tell by a fence that a picture is done. Whoever looks at the
// fence may free it at that very moment, while the thread that told still unlocks the fence's mutex: it then
// writes into memory that belongs to somebody else by now, and one start in some hundreds ends in a crash. Our own
// pthread_mutex_destroy, which the renderer finds before the system's, waits until nobody holds the mutex.

#include <dlfcn.h>
#include <pthread.h>

#include <ctime>

extern "C" __attribute__((visibility("default"))) int pthread_mutex_destroy(pthread_mutex_t* mutex) {
    static const auto destroy = reinterpret_cast<int (*)(pthread_mutex_t*)>(dlsym(RTLD_NEXT, "pthread_mutex_destroy"));
    if (pthread_mutex_trylock(mutex) == 0) {
        pthread_mutex_unlock(mutex);
    } else {
        timespec limit{};  // a mutex that its own thread destroys while it holds it is none of our business
        clock_gettime(CLOCK_REALTIME, &limit);
        ++limit.tv_sec;
        if (pthread_mutex_timedlock(mutex, &limit) == 0) pthread_mutex_unlock(mutex);
    }
    return destroy(mutex);
}
