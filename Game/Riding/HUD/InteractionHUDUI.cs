using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>A button that floats above something that the player can use: a character, a clue or a plant.</summary>
sealed class InteractionHUDUI : Component
{
    readonly VirtualControl m_tap = new("virtual/interact");
    PlayerInteractionManager? m_interactionManager;
    bool m_interactActive;
    Camera? m_cam;
    /// <summary>The character on the button; the picture is only loaded when it changes.</summary>
    ConversationCharacter? m_character;

    /// <summary>The parent of the floating buttons.</summary>
    public required SceneObject ButtonsUI { get; init; }
    public required SceneObject ConversationInteractButton { get; init; }
    public required SpriteAsyncImage ConversationCharacterImage { get; init; }
    public required SceneObject ClueInteractButton { get; init; }
    /// <summary>The key on that button; hidden while it greets an animal.</summary>
    public required SceneObject ClueKey { get; init; }
    public required CooldownIngredientInteractionHUDUI CooldownIngredientInteractionUI { get; init; }
    /// <summary>The area in which the button can appear without covering other elements.</summary>
    public required RectTransform InteractButtonBounds { get; init; }

    /// <summary>"talk", "look" or "gather", or the remaining time of a plant; null when there is nothing to do.</summary>
    public string? Offered =>
        !m_interactActive || CorrallingCinematic.IsFilmOn ? null
        : ConversationInteractButton.Active ? "talk"
        : ClueInteractButton.Active ? "look"
        : CooldownIngredientInteractionUI.ReadyToCollectUI.Active ? "gather" : CooldownIngredientInteractionUI.CooldownTimerText.Text;

    /// <summary>
    /// Whether a press of the key does something here, even beside an animal that can be greeted. A signpost leaves the key to the animal,
    /// which may soon be gone. A plant that is growing again only shows its time.
    /// </summary>
    public bool HasKey => Offered is "talk" or "gather";

    /// <summary>Whether the player has clicked the button itself. That is a press of the same action, but never means an animal.</summary>
    public bool IsTapped => m_tap.IsPressed;

    public void HideInteractUI()
    {
        ButtonsUI.Active = ConversationInteractButton.Active = ClueInteractButton.Active = false;
        CooldownIngredientInteractionUI.Hide();
        m_interactActive = false;
    }

    public void RefreshUI()
    {
        if (m_interactionManager?.GetClosestInteractable() is not { PointOfInterest: not null } interactable)
        {
            HideInteractUI();
            return;
        }
        ShowInteractableUI(interactable);
        RefreshTransform();
    }

    /// <summary>Moves the button with its target.</summary>
    public void RefreshTransform()
    {
        ButtonsUI.Active = !CorrallingCinematic.IsFilmOn && m_interactionManager?.GetClosestInteractable() is { } interactable
            && TryFloatOver(interactable);
    }

    /// <summary>A conversation has precedence over a plant; without either, it is a clue.</summary>
    public void ShowInteractableUI(Interactable interactable)
    {
        var poi = interactable.PointOfInterest;
        if (!string.IsNullOrEmpty(poi?.ConvoID)) ShowConversationButton(poi.ConvoCharacter);
        else if (string.IsNullOrEmpty(poi?.IngredientCooldownID)) ShowClueButton();
        else ShowCooldownIngredientCollectUI(poi.IngredientCooldownID);
        m_interactActive = true;
    }

    protected override void OnStart()
    {
        m_cam = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera);
        m_interactionManager = GameplaySystemsManager.GetSystem<PlayerInteractionManager>();
        m_interactionManager?.OnInteractableCollisionStart += RefreshUI;
        m_interactionManager?.OnInteractableCollisionEnd += RefreshUI;
        HideInteractUI();
    }

    protected override void OnUpdate()
    {
        if (!m_interactActive || HxWindow.Focused is not GameScreen || FlowManager.Instance.IsTransitioning) return;
        if (!HxPlayerInput.Instance.WasPressedThisFrame(HxInputAction.Interact)) return;
        if (!IsTapped && AnimalInteractionHUDUI.Instance is { HasKey: true }) return;
        HideInteractUI();
        m_interactionManager?.OnInteract();
    }

    protected override void OnLateUpdate()
    {
        if (!m_interactActive) return;
        RefreshTransform();
        ClueKey.Active = AnimalInteractionHUDUI.Instance is not { HasKey: true };
    }

    protected override void OnDestroy()
    {
        m_interactionManager?.OnInteractableCollisionStart -= RefreshUI;
        m_interactionManager?.OnInteractableCollisionEnd -= RefreshUI;
    }

    /// <summary>Returns false if the target is out of view. Its key works nevertheless.</summary>
    bool TryFloatOver(Interactable interactable)
    {
        if (!m_cam) return false;
        var screen = m_cam.ToScreen((interactable.ButtonPosition ?? interactable.Transform).Position);
        if (screen.Z < 0 || !InteractButtonBounds.FromScreen(new(screen.X, screen.Y), out var local)
            || !InteractButtonBounds.Rect.Contains(local)) return false;
        FloatingButtons.KeepOffHud(InteractButtonBounds, ref local);
        ((RectTransform)ButtonsUI.Transform).AnchoredPosition = local - InteractButtonBounds.Rect.Centre;
        ShowInteractableUI(interactable);
        return true;
    }

    void ShowConversationButton(ConversationCharacter character)
    {
        (ConversationInteractButton.Active, ClueInteractButton.Active) = (true, false);
        CooldownIngredientInteractionUI.Hide();
        if (character == m_character) return;
        m_character = character;
        if (StoryManager.Instance.ImageDatabase.GetImage($"convo_icon_{character}") is { } face)
            ConversationCharacterImage.LoadSprite(face, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
    }

    void ShowClueButton()
    {
        (ConversationInteractButton.Active, ClueInteractButton.Active) = (false, true);
        CooldownIngredientInteractionUI.Hide();
    }

    void ShowCooldownIngredientCollectUI(string cooldownID)
    {
        ConversationInteractButton.Active = ClueInteractButton.Active = false;
        CooldownIngredientInteractionUI.Show(cooldownID);
    }
}
