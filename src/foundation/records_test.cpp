/*
 * Checks that a reference from Add still reads its text after Remove took the record off the list,
 * and that iteration then finds only the other record.
 */
#include "foundation/records.h"

#include <gtest/gtest.h>

#include <string>

namespace lordward {
namespace {

TEST(Records, WhoeverStillShowsARemovedOneReadsWhatItWas) {
    Records<std::string> records;
    std::string& shown = records.Add() = "a mask";
    records.Add() = "a drum";
    records.Remove([](const std::string& record) { return record == "a mask"; });
    EXPECT_EQ(shown, "a mask");
    ASSERT_EQ(std::distance(records.begin(), records.end()), 1);
    EXPECT_EQ(**records.begin(), "a drum");
}

}  // namespace
}  // namespace lordward
