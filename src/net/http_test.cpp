// Web requests, plain and secure, against servers in this process.
#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <fstream>
#include <thread>

#include "foundation/json_utility.h"
#include "net/client_fixture.h"
#include "net/http_mgr.h"
#include "net/http_request.h"
#include "net/web_utility.h"
#include "unused/ordo_web_request.h"

namespace lordward {
namespace {

namespace asio = boost::asio;
using testing::ElementsAre;
using testing::HasSubstr;

// Starts a server of its own on a folder with one table, and keeps its address for the tests.
class HttpTest : public ClientTest {
  protected:
    HttpTest() {
        server::Options options;
        options.tables = DataFolder::Path();
        // Member initialisers run before this body, so table is already filled. The stream closes
        // at the end of the statement, so the file is whole before the server starts.
        std::ofstream(DataFolder::Path() + "/GameConfigItem.bytes") << table;
        files = std::make_unique<server::GameServer>(options);
        files->Start();
        address = "http://127.0.0.1:" + std::to_string(files->HttpPort()) + "/";
    }

    // Far more than the client's reading buffer: at 16384 bytes a piece it takes at least 19
    // pieces.
    const std::string table = std::string(300000, 'x');
    std::unique_ptr<server::GameServer> files;
    std::string address;
};

TEST_F(HttpTest, TablesArriveInPiecesOnTheMainThread) {
    // Status 0 covers what never becomes a whole answer: a connection cut after 1000 bytes, a port
    // where nobody listens, another scheme, a missing host, and a target of more than a million
    // characters. An answer with 404 or 500 did arrive, so it keeps its status.
    const struct {
        std::string url;
        server::Misbehaviour how;
        int status;
    } cases[] = {
        {address + "GameConfigItem.json", {}, 200},
        {address + "GameConfigItem.json", {.piece = 100000}, 200},
        {address + "Other.json", {}, 404},
        {address + "GameConfigItem.json", {.status = 500}, 500},
        {address + "GameConfigItem.json", {.closeAfter = 1000}, 0},
        {"http://127.0.0.1:1/", {}, 0},
        {"file:///etc/passwd", {}, 0},
        {"http:///GameConfigItem.json", {}, 0},
        {address + std::string(1 << 20, 'x'), {}, 0},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.url);
        files->Misbehave(server::GameServer::tableFile, test.how);
        std::string body;
        HttpAnswer answer;
        const auto main = std::this_thread::get_id();
        const auto receive = [&](std::string_view bytes) {
            EXPECT_EQ(std::this_thread::get_id(), main);
            body += bytes;
        };
        RoutineHandle running = Loom::Current()->StartRoutine(HttpGet(test.url, receive, answer));
        ASSERT_TRUE(StepUntil([&] { return !running.IsRunning(); }));
        EXPECT_EQ(answer.status, test.status) << answer.error;
        EXPECT_EQ(answer.error.empty(), test.status != 0);
        // Pieces that came before a failure stay in body, so it may hold a part of the table; only
        // the cases with 200 may match it whole.
        EXPECT_EQ(body == table, test.status == 200);
    }
}

TEST_F(HttpTest, AnswersAreToldInOrderWhereThatIsAsked) {
    std::vector<std::string> told;
    const auto tell = [&](const std::string& url, const std::optional<std::string>& text) {
        told.push_back(url.substr(url.rfind('/') + 1) + (text ? "" : " failed"));
    };
    files->Misbehave(server::GameServer::tableFile, {.delay = std::chrono::milliseconds(30)});
    OrdoWebRequest::Get(address + "first", tell, true);
    OrdoWebRequest::Get(address + "second", tell, true);
    OrdoWebRequest::HttpPost("http://127.0.0.1:1/nobody", "a=1", tell);
    ASSERT_TRUE(StepUntil([&] { return told.size() == 3; }));
    EXPECT_THAT(told, ElementsAre("first", "second", "nobody failed"));
}

TEST(HttpCmdTest, SignsItsFieldsInTheirOrder) {
    HttpCmd command;
    command.AddField("a", 1).AddField("b", "x y*");
    EXPECT_EQ(command.GetGetData(), "a=1&b=x+y*");
    // The signature that openssl computes for "GET&%2Fp&a%3D1%26b%3Dx+y%2A" with the key "key&".
    EXPECT_EQ(command.GetSig("/p", "key"), "D/vXOykhIjpMZU8ZQDaCbphCaAM=");
}

// Puts a script named xdg-open first in PATH, so that OpenUrl starts it instead of a browser.
TEST(OpenUrlTest, HandsTheAddressToTheBrowserAsItIs) {
    const TestDataFolder folder;
    const std::string opener = DataFolder::Path() + "/xdg-open", seen = DataFolder::Path() + "/seen";
    // The script writes under another name and renames the file once it is whole. The wait below
    // looks only for the final name and could otherwise find half an address.
    std::ofstream(opener) << "#!/bin/sh\nprintf %s \"$1\" > " << seen << ".new && mv " << seen << ".new "
                          << seen;
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    const std::string path = std::getenv("PATH");
    setenv("PATH", (DataFolder::Path() + ":" + path).c_str(), 1);

    // Full of characters that a shell would act on; the script must get them unchanged, as one
    // argument.
    const std::string url = "https://localhost/?a=1;touch x&b='$(id)'";
    EXPECT_TRUE(OpenUrl(url));
    EXPECT_FALSE(OpenUrl("file:///etc/passwd"));
    StepUntil([&] { return std::filesystem::exists(seen); }, 0.001f);
    setenv("PATH", path.c_str(), 1);
    std::ifstream file(seen);
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(file), {}), url);
}

// A certificate for "localhost", valid for an hour.
struct Certificate {
    // The certificate signs itself: issuer and subject are the same. It is valid from a minute
    // ago.
    Certificate() {
        X509_gmtime_adj(X509_getm_notBefore(x509.get()), -60);
        X509_gmtime_adj(X509_getm_notAfter(x509.get()), 3600);
        // Versions count from 0, so 2 means X.509 v3, which extensions need.
        X509_set_version(x509.get(), 2);
        X509_set_pubkey(x509.get(), key.get());
        X509_NAME_add_entry_by_txt(X509_get_subject_name(x509.get()), "CN", MBSTRING_ASC,
                                   reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
        X509_set_issuer_name(x509.get(), X509_get_subject_name(x509.get()));
        // The client compares the host with this alternative name.
        X509_EXTENSION* names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "DNS:localhost");
        X509_add_ext(x509.get(), names, -1);
        // X509_add_ext has added a copy, so this one still has to be freed here.
        X509_EXTENSION_free(names);
        // Comes last, as the signature covers everything set above.
        X509_sign(x509.get(), key.get(), EVP_sha256());
    }
    void Write(const std::string& path) {
        std::FILE* file = std::fopen(path.c_str(), "w");
        PEM_write_X509(file, x509.get());
        std::fclose(file);
    }
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key{EVP_EC_gen("P-256"), EVP_PKEY_free};
    std::unique_ptr<X509, decltype(&X509_free)> x509{X509_new(), X509_free};
};

// Runs a server that answers one secure request. Gives the status that the client got.
int AskSecureServer(Certificate& certificate, const std::string& host) {
    asio::io_context io;
    asio::ssl::context context(asio::ssl::context::tls_server);
    SSL_CTX_use_certificate(context.native_handle(), certificate.x509.get());
    SSL_CTX_use_PrivateKey(context.native_handle(), certificate.key.get());
    // Port 0 lets the system choose a free one. The acceptor listens before the request starts, so
    // the client finds an open port.
    asio::ip::tcp::acceptor acceptor(io, {asio::ip::address_v4::loopback(), 0});
    const auto request =
        HttpRequest::Get("https://" + host + ":" + std::to_string(acceptor.local_endpoint().port()));
    asio::ssl::stream<asio::ip::tcp::socket> stream(io, context);
    boost::system::error_code refused;
    // A blocking accept would hang if the client gave up before connecting; this way the loop
    // notices that the request is done.
    acceptor.non_blocking(true);
    do {
        if (request->IsDone()) throw std::runtime_error("the client can't connect: " + request->Error());
        acceptor.accept(stream.next_layer(), refused);
    } while (refused);
    // A client that refuses the certificate shows up as an error code here or in the read, not as
    // an exception, so the function still gets to the client's own status.
    stream.handshake(asio::ssl::stream_base::server, refused);
    char bytes[1000];
    if (!refused && stream.read_some(asio::buffer(bytes), refused) > 0) {
        asio::write(stream, asio::buffer(std::string("HTTP/1.1 204 No Content\r\n\r\n")));
    }
    while (!request->IsDone()) std::this_thread::yield();
    return request->Status();
}

TEST_F(HttpTest, SecureServersMustProveTheirName) {
    static Certificate known;  // the client reads the certificates that it trusts only once
    Certificate unknown;
    known.Write(DataFolder::Path() + "/known.pem");
    // OpenSSL reads its trusted certificates from this file when the client makes its context, so
    // the variable must be set before the first secure request of the process.
    setenv("SSL_CERT_FILE", (DataFolder::Path() + "/known.pem").c_str(), 1);
    EXPECT_EQ(AskSecureServer(known, "localhost"), 204);
    // A trusted certificate, but made for another name.
    EXPECT_EQ(AskSecureServer(known, "127.0.0.1"), 0);
    // The right name, but a certificate that the client doesn't know.
    EXPECT_EQ(AskSecureServer(unknown, "localhost"), 0);
    unsetenv("SSL_CERT_FILE");
}

}  // namespace
}  // namespace lordward
