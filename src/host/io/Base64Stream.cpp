#include "host/io/Base64Stream.h"

namespace Modules::Vessik::Io::Base64 {

Base64Stream::Base64Stream(Stream& baseStream, Base64StreamMode mode) : baseStream(baseStream) {
    if (mode == Base64StreamMode::Encode) writer.emplace(baseStream);
    else if (mode == Base64StreamMode::Decode) reader.emplace(baseStream);
    else throw Engine::NotImplementedError("Base64StreamMode");
}

Base64Reader& Base64Stream::Reader() {
    if (!reader) throw Engine::NotSupportedError("Base64Stream");
    return *reader;
}

Base64Writer& Base64Stream::Writer() {
    if (!writer) throw Engine::NotSupportedError("Base64Stream");
    return *writer;
}

void Base64Stream::Flush() {
    if (writer) writer->Flush();
    baseStream.Flush();
}

void Base64Stream::Dispose() {
    if (writer) writer->Dispose();
    if (reader) reader->Dispose();
}

}  // namespace Modules::Vessik::Io::Base64
