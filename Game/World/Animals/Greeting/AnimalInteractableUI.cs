using Quorvik.Core;

/// <summary>The round button above an animal; a press greets it.</summary>
sealed class AnimalInteractableUI : Poolable
{
    AnimalInteractable? m_animalInteractable;

    /// <summary>Visible only for the animal that is greeted by the key.</summary>
    public required SceneObject Key { get; init; }

    public static SceneObject Build()
    {
        var plate = Skin.Surface("pad");
        plate.Kind = ImageKind.Simple;
        var key = new Box("Key", Pin.At(Align.Bottom, 0, 0, 0, -30)) { new Row(), new SizeFitter(), KeyHint.Build(HxInputAction.Interact) };
        var button = new AnimalInteractableUI { Key = key };
        return new Box("Greet", Pin.At(Align.Centre, 50, 50))
        {
            plate,
            new Box("Picture", Pin.Fill(11)) { Skin.Picture(Skin.Icon("heart")) },
            key,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Plain, Clicked = button.OnButtonPressed, ForPointersOnly = true },
            button,
        };
    }

    /// <summary>Forgets the animal, as the pooled button is kept when the valley is unloaded.</summary>
    public override void OnDespawn() => m_animalInteractable = null;

    public void RefreshTransform(AnimalInteractable interactable, Vector2 localPoint)
    {
        m_animalInteractable = interactable;
        var place = (RectTransform)Transform;
        place.AnchoredPosition = localPoint;
        place.SizeDelta = new(interactable.ButtonSize);
    }

    public void OnButtonPressed()
    {
        if (m_animalInteractable) m_animalInteractable.Interact();
    }
}
