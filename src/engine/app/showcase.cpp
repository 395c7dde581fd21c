/*
 * Builds one template on a page under a panel of its own, and builds it anew when the template
 * files change. Open makes the objects and hands the name to a ShowcaseView, which looks at the
 * newest change time of the files at intervals and compares it with the one it last built from.
 */
#include "engine/app/showcase.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

#include "engine/core/packaged.h"
#include "engine/core/scene_object.h"
#include "engine/templates/templates.h"
#include "engine/ui/anchor.h"
#include "engine/ui/panel.h"
#include "engine/ui/sprite.h"

namespace lordward {
namespace {

std::filesystem::file_time_type LastChange() {
    std::filesystem::file_time_type last{};
    std::error_code error;
    for (const std::string& file : Packaged::FilesBelow("templates/")) {
        // With an error code a file that has just vanished doesn't throw; it gives the smallest
        // time, which can't win.
        last = std::max(last, std::filesystem::last_write_time(file, error));
    }
    return last;
}

class ShowcaseView : public Component {
  public:
    std::string name;

    void OnStart() override {
        CallLater(Bind<&ShowcaseView::Look>(this), 0.5f, 0.5f);
        Renew();
    }

    void Look() {
        if (LastChange() == shown_) return;
        Templates::Reload();
        Renew();
    }

  private:
    void Renew() {
        // Taken before building, so that a change made meanwhile is seen at the next look.
        shown_ = LastChange();
        Owner()->DestroyChildren(true);
        Templates::Create(name, Owner());
    }

    std::filesystem::file_time_type shown_{};
};

}  // namespace

void Showcase::Open(const std::string& name) {
    // Checked first, so that a wrong name leaves no objects behind.
    if (!Templates::Has(name)) throw std::runtime_error("there is no template " + name);
    SceneObject* root = SceneObject::Create("Showcase");
    root->SetLayer(Layers::Number("UI"));
    root->Add<Panel>();
    SceneObject* ground = SceneObject::Create("page", root);
    ground->Add<Sprite>()->SetSprite("page");
    ground->Add<Anchor>();
    auto* view = SceneObject::Create("view", root)->Add<ShowcaseView>();
    // Has to be set before OnStart, which builds from it.
    view->name = name;
}

}  // namespace lordward
