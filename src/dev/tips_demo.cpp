// The panel of assets/templates/demo/TipsDemo.xml: tips of several kinds that take turns.
#include "items/tips/tips_controller.h"

namespace lordward {

class TipsDemo : public Component {
  public:
    Ref<TipsController> tipsCtrl;
    std::vector<Ref<KnapsackItemCtr>> items;
    FIELDS(Component, tipsCtrl, items)

    void OnStart() override {
        constexpr int package = 60001, box = 60011, fragment = 21201;
        // Ids and items advance together, so the template has to fill items with at least three
        // entries.
        for (std::size_t i = 0; const int id : {package, box, fragment}) {
            items[i]->SetClickShowDes(false, false);
            items[i++]->Init(id, 1, 1, Bind<&TipsDemo::Choose>(this));
        }
        // Does what a click on the first item would, so one item is marked and its tip shown from
        // the start. Init has to come first, as it hands over Choose.
        items[0]->onClick();
    }

  private:
    void Choose(KnapsackItemCtr* chosen) {
        for (const auto& item : items) item->SetSelectState(item.Get() == chosen);
        tipsCtrl->ShowItem(chosen->ItemType(), chosen->ItemNum(), true);
    }
};

REGISTER_COMPONENT(TipsDemo);

}  // namespace lordward
