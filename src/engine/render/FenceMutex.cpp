// Works around a crash in Mesa's software renderer (llvmpipe), in about one start of several hundred: its threads signal
// a fence when a frame is finished. The waiting thread may then free the fence while the signalling thread is
// still unlocking its mutex, and so writes to freed memory.
//
// This function takes precedence over the system's, also for the renderer, and waits until the mutex
// is unlocked. Other libraries never have to wait, since destroying a locked mutex is an error.
//
// Debian 12 and 13 need it, and newer versions of Mesa, too. It can go once lp_fence_signalled() in Mesa's lp_fence.c
// locks the mutex before it reads the count.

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
