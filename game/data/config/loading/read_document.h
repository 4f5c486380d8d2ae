#pragma once

#include <memory>
#include <string_view>

// Reads a document that may come from anywhere. What isn't one is null, and the log says so: the caller goes
// on with the copy that it has. A reader is much code, so each kind's is made once, in the .cpp.
template <class Document>
std::shared_ptr<Document> ReadDocument(std::string_view text, std::string_view source);
