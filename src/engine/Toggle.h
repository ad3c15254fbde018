// Something that is on or off, alone or as one of a group.
#pragma once
#include "Image.h"
#include "PointerEvents.h"

namespace engine {

class Toggle;

// Of its toggles at most one is on.
class ToggleGroup : public Component {
public:
    // Whether a click switches off the one that is on.
    bool AllowSwitchOff() const { return m_allowSwitchOff; }

    static void Fields(auto field) { field("allowSwitchOff", &ToggleGroup::m_allowSwitchOff); }

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> m_toggles;
    bool m_allowSwitchOff = false;
};

class Toggle : public Component, public PointerClickHandler, public Look {
public:
    bool IsOn() const { return m_on; }
    // Tells the listeners when it is a change.
    void SetIsOn(bool on);
    void SetIsOnSilently(bool on);
    Event<bool>& OnChanged() { return m_onChanged; }

    bool Interactable() const { return m_interactable; }
    void SetInteractable(bool interactable) { m_interactable = interactable; }
    void SetGroup(Ref<ToggleGroup> group);
    // The image that shows whether it is on.
    void SetStates(Ref<Image> image, SpriteRef off, SpriteRef on);

    void OnPointerClick(PointerData& data) override;
    void Change(LookState& state) const override;

    static void Fields(auto field) {
        field("on", &Toggle::m_on);
        field("interactable", &Toggle::m_interactable);
        field("group", &Toggle::m_group);
        field("image", &Toggle::m_image);
        field("offSprite", &Toggle::m_offSprite);
        field("onSprite", &Toggle::m_onSprite);
    }

protected:
    void Wake() override;

private:
    void Show();
    bool m_on = false, m_interactable = true;
    Ref<ToggleGroup> m_group;
    Ref<Image> m_image;
    SpriteRef m_offSprite, m_onSprite;
    Event<bool> m_onChanged;
};

}  // namespace engine
