/// <summary>How the stable hand looks at somebody who brings him a horse.</summary>
static class Dorin
{
    public static readonly NPCPortraitSetup
        Welcoming = new(ConversationCharacter.Dorin, NPCPortraitSetup.FACING_RIGHT, "Default", "Happy", NPCPortraitSetup.EYES_PLAYER_ID),
        Regretful = new(ConversationCharacter.Dorin, NPCPortraitSetup.FACING_RIGHT, "Default", "Sad", NPCPortraitSetup.EYES_DOWN_ID);
}
