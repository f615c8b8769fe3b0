// Works around a crash in the software renderer. Its threads signal a fence when a frame is finished. Whoever
// waits for the fence may free it immediately, while the signalling thread is still unlocking the fence's
// mutex, which then writes to freed memory; about one start in several hundred crashed. The renderer finds our
// pthread_mutex_destroy before the system's; it waits until nobody holds the mutex.

#include <dlfcn.h>
#include <pthread.h>

#include <ctime>

extern "C" __attribute__((visibility("default"))) int pthread_mutex_destroy(pthread_mutex_t* mutex) {
    static const auto destroy = reinterpret_cast<int (*)(pthread_mutex_t*)>(dlsym(RTLD_NEXT, "pthread_mutex_destroy"));
    if (pthread_mutex_trylock(mutex) == 0) {
        pthread_mutex_unlock(mutex);
    } else {
        timespec limit{};  // if a thread destroys a mutex that it holds itself, don't wait forever
        clock_gettime(CLOCK_REALTIME, &limit);
        ++limit.tv_sec;
        if (pthread_mutex_timedlock(mutex, &limit) == 0) pthread_mutex_unlock(mutex);
    }
    return destroy(mutex);
}
