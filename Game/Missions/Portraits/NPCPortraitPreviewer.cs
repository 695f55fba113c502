/// <summary>Shows a portrait in all possible looks, for developers.</summary>
sealed class NPCPortraitPreviewer : Component
{
    const float Scale = 0.42f, OptionsWidth = 250;

    readonly NPCPortrait m_portrait;
    readonly string[] m_facingOptions = [NPCPortraitSetup.FACING_LEFT, NPCPortraitSetup.FACING_RIGHT],
        m_eyesOptions = [NPCPortraitSetup.EYES_SIDE_ID, .. PortraitFrame.Eyesight],
        m_hatOptions = [NPCPortraitSetup.HAT_OFF, NPCPortraitSetup.HAT_ON];
    readonly string[] m_poseOptions, m_expressionOptions;

    NPCPortraitPreviewer(NPCPortrait portrait, NPCPortraitData data)
    {
        m_portrait = portrait;
        (m_poseOptions, m_expressionOptions) = ([.. data.Poses.Keys], [.. data.Expressions.Keys]);
    }

    public ConversationCharacter Character => m_portrait.Character;
    public int FacingIndex { get; set => Choose(ref field, value); }
    public int PoseIndex { get; set => Choose(ref field, value); }
    public int ExpressionIndex { get; set => Choose(ref field, value); }
    public int EyesIndex { get; set => Choose(ref field, value); }
    public int HatIndex { get; set => Choose(ref field, value); }

    /// <summary>The portrait with lists of all options beside it.</summary>
    public static Box? Build(ConversationCharacter character)
    {
        if (NPCPortraitManager.Instance.GetDef(character) is not { } data) return null;
        var person = NPCPortrait.Build($"{character}");
        person.Transform.LocalScale = new(Scale, Scale, 1);
        var preview = new NPCPortraitPreviewer(person.Get<NPCPortrait>()!, data);
        return new($"{character}")
        {
            preview, new Row { Spacing = Gap.Tight, Alignment = Align.BottomLeft },
            new Box("Portrait")
            {
                new LayoutElement { Preferred = new Vector2(PortraitFrame.Width, PortraitFrame.Height) * Scale }, person,
            },
            new Box("Options")
            {
                new LayoutElement { Preferred = new(OptionsWidth, -1) },
                new Column { Spacing = Gap.Tight, Alignment = Align.BottomLeft, Expands = Axis.Width },
                Ui.Heading($"{character}", TextSize.Heading),
                Ui.DropDown("Facing", preview.m_facingOptions, 0, index => preview.FacingIndex = index),
                Ui.DropDown("Pose", preview.m_poseOptions, 0, index => preview.PoseIndex = index),
                Ui.DropDown("Expression", preview.m_expressionOptions, 0, index => preview.ExpressionIndex = index),
                Ui.DropDown("Eyes", preview.m_eyesOptions, 0, index => preview.EyesIndex = index),
                Ui.DropDown("Hat", preview.m_hatOptions, 0, index => preview.HatIndex = index),
            },
        };
    }

    protected override void OnStart() => Show();

    void Choose(ref int field, int value)
    {
        field = value;
        Show();
    }

    void Show() => m_portrait.Show(new NPCPortraitSetup(Character, m_facingOptions[FacingIndex], m_poseOptions[PoseIndex],
        m_expressionOptions[ExpressionIndex], m_eyesOptions[EyesIndex], m_hatOptions[HatIndex])).Forget();
}
