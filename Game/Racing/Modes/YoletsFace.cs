/// <summary>Yolet's portrait, next to her comments on the courses.</summary>
sealed class YoletsFace : Component
{
    const float Size = 130;

    static readonly NPCPortraitSetup s_yolet = new(ConversationCharacter.Yolet, NPCPortraitSetup.FACING_RIGHT, PortraitFrame.Standing,
        "Smile", NPCPortraitSetup.EYES_PLAYER_ID);

    readonly NPCPortraitSetupComposite m_portrait = new();

    public static Box Build()
    {
        var face = new YoletsFace();
        return new("Face") { face, face.m_portrait, new Column(), NPCPortraitUI.Build(Size) };
    }

    protected override void OnEnable() => m_portrait.Show(s_yolet);
}
