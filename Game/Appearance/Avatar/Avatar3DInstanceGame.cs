/// <summary>The person who rides in the level.</summary>
sealed class Avatar3DInstanceGame(AModularCharacter character, AvatarVisualsDatabase visualsDatabase)
    : Avatar3DInstance(character, visualsDatabase), ILevelContent
{
    public bool IsReady => Initialised;
}
