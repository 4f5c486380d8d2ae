/*
 * Compares three hash functions with the known digests of short inputs, and checks the shape of
 * new GUIDs and that two in a row differ.
 */
#include "services/hash.h"

#include <gtest/gtest.h>

#include <regex>

TEST(Hash, GivesThePublishedDigests) {
    EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(Sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(Hash, MakesGuidsInTheirUsualForm) {
    // The fixed 4 is the version of a random GUID, and 8, 9, a or b marks its variant.
    std::regex form("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}");
    std::string one = NewGuid(), other = NewGuid();
    EXPECT_TRUE(std::regex_match(one, form)) << one;
    EXPECT_NE(one, other);
}
