/// <summary>Portraits of the stable hand.</summary>
static class StableHandPortraits
{
    public static readonly NPCPortraitSetup
        Welcoming = Looking("Smile", NPCPortraitSetup.EYES_PLAYER_ID), Regretful = Looking("Sad", NPCPortraitSetup.EYES_DOWN_ID);

    static NPCPortraitSetup Looking(string expression, string eyes) =>
        new(ConversationCharacter.Dorin, NPCPortraitSetup.FACING_RIGHT, PortraitFrame.Standing, expression, eyes);
}
