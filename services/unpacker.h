#pragma once

#include <zlib.h>

#include <string>
#include <string_view>

// Unpacks the body of a reply while it arrives. Only gzip and deflate pack anything: upload tools leave other
// words in the Content-Encoding header of a file, such as "utf-8", and those leave the bytes as they are.
class Unpacker {
public:
    explicit Unpacker(std::string_view contentEncoding);
    ~Unpacker();
    Unpacker(const Unpacker&) = delete;

    // Adds the next piece to the text; false when it is damaged.
    bool Add(std::string_view piece, std::string& text);

private:
    bool Begin(std::string_view firstPiece);

    bool isGzip, isDeflate;
    z_stream stream{};
};
