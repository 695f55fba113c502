/// <summary>The avatar of the rider in the valley.</summary>
sealed class Avatar3DInstanceGame(AModularCharacter character, AvatarVisualsDatabase visualsDatabase)
    : Avatar3DInstance(character, visualsDatabase), ILevelContent
{
    public bool IsReady => Initialised;
}
