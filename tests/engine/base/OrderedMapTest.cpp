/*
 * Checks lookup, removal and copying of a map that keeps insertion order, while it grows to 300
 * entries.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/OrderedMap.h"

using namespace Engine;

TEST(OrderedMap, FindsKeysAtAnySize) {
    OrderedMap<std::string, int> map;
    for (int i = 0; i < 300; ++i) {
        // 7 and 300 share no factor, so each key from 0 to 299 occurs once, in scattered order.
        map["key" + std::to_string(i * 7 % 300)] = i;
        ASSERT_EQ(map.size(), static_cast<size_t>(i + 1));
    }
    EXPECT_TRUE(map.Remove("key7"));
    EXPECT_FALSE(map.Remove("key7"));
    OrderedMap<std::string, int> copy = map;
    copy["key7"] = 1;
    copy["key14"] = -2;
    EXPECT_FALSE(map.Contains(std::string_view("key7")));
    for (int i = 2; i < 300; ++i) ASSERT_EQ(map.at("key" + std::to_string(i * 7 % 300)), i);
    EXPECT_EQ((copy.end() - 1)->first, "key7");
    EXPECT_EQ(copy.at("key14"), -2);
    EXPECT_THAT([&] { map.at("none"); }, testing::ThrowsMessage<KeyNotFoundError>(testing::HasSubstr("none")));
}
