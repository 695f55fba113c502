using Quorvik.Core;

/// <summary>Shows a button above each animal that can be greeted.</summary>
sealed class AnimalInteractionHUDUI : Component
{
    static readonly Prefab s_button = Prefab.Of(AnimalInteractableUI.Build);

    readonly List<AnimalInteractableUI> m_activeInteractableUIs = [];
    AnimalInteractionManager? m_interactionManager;
    Camera? m_cam;
    /// <summary>The animal that is greeted by the key; null while the key has another use.</summary>
    AnimalInteractable? m_nearest;

    /// <summary>Null outside a ride.</summary>
    public static AnimalInteractionHUDUI? Instance => Single<AnimalInteractionHUDUI>.Instance;
    /// <summary>Buttons are shown only within this area, so that they don't cover other parts of the HUD.</summary>
    public required RectTransform InteractButtonBounds { get; init; }
    public IReadOnlyList<AnimalInteractableUI> ActiveInteractableUIs => m_activeInteractableUIs;
    /// <summary>Whether the key greets an animal.</summary>
    public bool HasKey => m_nearest;

    public static Box Build()
    {
        var bounds = new Box("Bounds", Pin.Fill(new(Gap.Margin * 3, 160, Gap.Margin * 3, 120)));
        return new("Animals") { bounds, new AnimalInteractionHUDUI { InteractButtonBounds = bounds.Transform } };
    }

    protected override void OnCreate() => Single<AnimalInteractionHUDUI>.Set(this);

    protected override void OnStart()
    {
        m_interactionManager = GameplaySystemsManager.GetSystem<AnimalInteractionManager>();
        m_cam = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera);
    }

    protected override void OnUpdate()
    {
        if (!m_nearest || HxWindow.Focused is not GameScreen || GameHUD.Current is { InteractionUI.IsTapped: true }) return;
        if (HxPlayerInput.Instance.WasPressedThisFrame(HxInputAction.Interact)) m_nearest.Interact();
    }

    protected override void OnLateUpdate() => RefreshAllButtons();

    /// <summary>True if a person or a plant can be used with the same key; these have priority.</summary>
    static bool HasPrompt =>
        GameHUD.Current is { InteractionUI.HasKey: true } || NPCChallengerInteractionHUDUI.Instance is { Offered: > 0 };

    void RefreshAllButtons()
    {
        m_nearest = null;
        // Animals can be greeted only during a free ride.
        var animals = m_cam && GameManager.IsBefriendingMode() ? m_interactionManager?.InteractableAnimals ?? [] : [];
        bool isKeyFree = !HasPrompt;
        int free = m_activeInteractableUIs.Count;
        for (int i = 0; i < animals.Count; i++)
        {
            var animal = animals[i];
            if (!animal || !animal.Interactable || !IsInView(animal, out var place)) continue;
            AnimalInteractableUI? button;
            if (free > 0) button = m_activeInteractableUIs[--free];
            else if ((button = ObjectPoolManager.Instance.SpawnPoolable<AnimalInteractableUI>(s_button, InteractButtonBounds)) != null)
                m_activeInteractableUIs.Add(button);
            if (button == null) continue;
            button.RefreshTransform(animal, place);
            button.Key.Active = isKeyFree;
            if (isKeyFree) m_nearest = animal;
            isKeyFree = false;
        }
        while (--free >= 0)
        {
            ObjectPoolManager.Instance.DespawnPoolable(m_activeInteractableUIs[free]);
            m_activeInteractableUIs.RemoveAt(free);
        }
    }

    bool IsInView(AnimalInteractable animal, out Vector2 place)
    {
        place = default;
        var screen = m_cam!.ToScreen(animal.ButtonPosition.Position);
        if (screen.Z < 0 || !InteractButtonBounds.FromScreen(new(screen.X, screen.Y), out var local)
            || !InteractButtonBounds.Rect.Contains(local)) return false;
        FloatingButtons.KeepOffHud(InteractButtonBounds, ref local);
        place = local - InteractButtonBounds.Rect.Centre;
        return true;
    }
}
