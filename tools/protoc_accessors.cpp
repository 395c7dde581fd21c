// Plugin of the schema compiler: gives every row accessors under the names that the game uses.
// A field "heroId" has the generated accessor heroid(); this adds HeroId() beside it.
#include <google/protobuf/compiler/code_generator.h>
#include <google/protobuf/compiler/plugin.h>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/io/printer.h>
#include <google/protobuf/io/zero_copy_stream.h>

#include <cctype>
#include <memory>
#include <string>

namespace pb = google::protobuf;

namespace {

// Inserts a second set of getters into the C++ headers that protoc generates. Generate works out
// the header's name and hands each top-level message to AddTo, which writes into its class and
// then goes on to the messages nested in it. Property only raises the first letter, so the other
// capitals of a field survive.
std::string Property(const std::string& field) {
    std::string name = field;
    name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    return name;
}

class Accessors : public pb::compiler::CodeGenerator {
  public:
    bool Generate(const pb::FileDescriptor* file, const std::string&, pb::compiler::GeneratorContext* context,
                  std::string*) const override {
        std::string header = file->name();
        // "a/b.proto" becomes "a/b.pb.h", the name the C++ generator uses, as the insertion needs
        // an existing file.
        header.replace(header.rfind(".proto"), std::string::npos, ".pb.h");
        for (int i = 0; i < file->message_type_count(); ++i) AddTo(*file->message_type(i), header, context);
        return true;
    }

    // Without this protoc refuses files with optional fields in proto3.
    uint64_t GetSupportedFeatures() const override { return FEATURE_PROTO3_OPTIONAL; }

  private:
    static void AddTo(const pb::Descriptor& message, const std::string& header,
                      pb::compiler::GeneratorContext* context) {
        // The compiler makes up such a message for each map field.
        if (message.options().map_entry()) return;
        std::unique_ptr<pb::io::ZeroCopyOutputStream> output(
            context->OpenForInsert(header, "class_scope:" + message.full_name()));
        // Declared after the output, so it is destroyed first, while the stream it writes to still
        // lives.
        pb::io::Printer printer(output.get(), '$');
        for (int i = 0; i < message.field_count(); ++i) {
            const pb::FieldDescriptor& field = *message.field(i);
            // A name such as "_id" has no first letter to raise; a second accessor would clash
            // with the generated one.
            if (field.lowercase_name() == Property(field.name())) continue;
            // The decltype keeps references, where a plain auto would copy strings and messages.
            printer.Print("auto $property$() const -> decltype($accessor$()) { return $accessor$(); }\n",
                          "property", Property(field.name()), "accessor", field.lowercase_name());
        }
        for (int i = 0; i < message.nested_type_count(); ++i) AddTo(*message.nested_type(i), header, context);
    }
};

}  // namespace

int main(int argc, char** argv) {
    Accessors accessors;
    return pb::compiler::PluginMain(argc, argv, &accessors);
}
