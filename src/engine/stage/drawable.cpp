/*
 * Keeps the list of shown drawables, in the order of showing, for cameras to draw.
 */
#include "engine/stage/drawable.h"

namespace lordward {
namespace {

std::vector<Drawable*> active;

}  // namespace

void Drawable::OnShow() { active.push_back(this); }
void Drawable::OnHide() { std::erase(active, this); }
const std::vector<Drawable*>& Drawable::All() { return active; }

}  // namespace lordward
