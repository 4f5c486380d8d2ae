/*
 * Judges by the Content-Encoding words whether a body is packed, and if so feeds its pieces
 * through one zlib stream, whose state carries over from piece to piece. The stream is set up at
 * the first piece that isn't empty, since its first byte tells which form of deflate has come.
 */
#include "services/unpacker.h"

#include <algorithm>
#include <array>
#include <cctype>

namespace {

// Only the header's letters are lowered, so `word` must be in lower case. It may be part of a
// longer word: "x-gzip" names "gzip".
bool Names(std::string_view header, std::string_view word) {
    auto isSameLetter = [](char a, char b) { return std::tolower(a) == b; };
    return std::ranges::search(header, word, isSameLetter).begin() != header.end();
}

}  // namespace

Unpacker::Unpacker(std::string_view contentEncoding)
    : isGzip(Names(contentEncoding, "gzip")), isDeflate(!isGzip && Names(contentEncoding, "deflate")) {}

Unpacker::~Unpacker() { inflateEnd(&stream); }

// Some servers pack "deflate" with a head, whose first byte ends in 8, and some without.
bool Unpacker::Begin(std::string_view firstPiece) {
    if (stream.state) return true;
    // The piece must not be empty here; Add sees to that. A head of 0x78 gives 0x78 & 15 = 8.
    bool hasHead = isGzip || (firstPiece.front() & 15) == Z_DEFLATED;
    constexpr int anyHead = 32;
    // Negative window bits mean deflate without a head; with 32 added, zlib tells a gzip head from
    // a zlib head itself.
    return inflateInit2(&stream, hasHead ? MAX_WBITS + anyHead : -MAX_WBITS) == Z_OK;
}

bool Unpacker::Add(std::string_view piece, std::string& text) {
    if (!isGzip && !isDeflate) {
        text += piece;
        return true;
    }
    if (piece.empty()) return true;
    if (!Begin(piece)) return false;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(piece.data()));
    stream.avail_in = uInt(piece.size());
    std::array<char, 1 << 14> room;
    int result;
    // A full room may mean that zlib holds more, so 40,000 bytes come as 16,384, 16,384 and 7,232.
    do {
        stream.next_out = reinterpret_cast<Bytef*>(room.data());
        stream.avail_out = room.size();
        result = inflate(&stream, Z_NO_FLUSH);
        text.append(room.data(), room.size() - stream.avail_out);
    } while (result == Z_OK && stream.avail_out == 0);
    return result == Z_OK || result == Z_STREAM_END || result == Z_BUF_ERROR;  // the last: all is taken
}
