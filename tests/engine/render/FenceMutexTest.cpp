#include <dlfcn.h>
#include <pthread.h>

#include <atomic>
#include <thread>

#include "engine/EngineTest.h"

/// Looks the function up by name, like the dynamic linker does for the software renderer.
TEST(FenceMutexTest, DestroyWaitsUntilMutexIsReleased) {
    auto* destroy = reinterpret_cast<int (*)(pthread_mutex_t*)>(dlsym(RTLD_DEFAULT, "pthread_mutex_destroy"));
    pthread_mutex_t mutex = PTHREAD_MUTEX_INITIALIZER;
    std::atomic<bool> isHeld = false, isReleased = false;
    std::thread renderer([&] {
        pthread_mutex_lock(&mutex);
        isHeld = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        isReleased = true;
        pthread_mutex_unlock(&mutex);
    });
    while (!isHeld) std::this_thread::yield();
    EXPECT_EQ(destroy(&mutex), 0);
    EXPECT_TRUE(isReleased);
    renderer.join();
}
