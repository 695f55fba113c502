using Quorvik.UI;

/// <summary>Builds the layers on top of each other.</summary>
sealed partial class NPCPortrait
{
    const float BounceTime = 0.16f, BounceHeight = 1.025f;

    /// <summary>The anchor is the middle of the lower edge.</summary>
    [Prefab("Portrait")]
    public static SceneObject Build(string character)
    {
        var data = NPCPortraitManager.Instance.GetDef(Enum.Parse<ConversationCharacter>(character))!;
        var portrait = new NPCPortrait(data);
        return new Box(character, Pin.At(Align.Bottom, PortraitFrame.Width, PortraitFrame.Height)) { portrait, portrait.Root() };
    }

    Box Root()
    {
        var root = new Box("Root", Pin.At(Align.Bottom, PortraitFrame.Width, PortraitFrame.Height), active: false)
        {
            new Box("Bounce", Pin.At(Align.Bottom, PortraitFrame.Width, PortraitFrame.Height))
            {
                new TweenAnimator
                {
                    AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked,
                    EntrySequence = Stretch(1, BounceHeight), AfterEntrySequence = Stretch(BounceHeight, 1),
                }.As(out var bounce),
                new Box("Body") { new Image { TakesPointers = false }.As(out m_poseImage) },
            }.As(out var layers),
        };
        (m_root, m_tweenAnimator) = (root, bounce);
        foreach (string pose in data.Poses.Keys) layers.Add(Head(pose));
        return root;
    }

    /// <summary>The picture of the player already contains the face, so this layer is empty.</summary>
    Box Head(string pose)
    {
        var head = new Box($"Head {pose}");
        if (Character == ConversationCharacter.Player)
        {
            m_headSetups[pose] = new();
            return head;
        }
        head.Add(Layer("Face", out var face));
        head.Add(Layer("Eyes", out var eyes));
        Box? hat = null;
        if (PortraitFrame.HasHat(Character)) head.Add(hat = Layer("Hat", out _));
        m_headSetups[pose] = new() { ExpressionImage = face, EyesImage = eyes, Hat = hat };
        return head;
    }

    static Box Layer(string name, out Image image) => new(name) { new Image { TakesPointers = false }.As(out image) };

    static TweenSequence Stretch(float from, float to) => new(
    [
        new TransformTweenTransition(BounceTime) { { "Local Scale", new Vector3(1, from, 1), new Vector3(1, to, 1), Ease.InOutSine } },
    ]);
}
