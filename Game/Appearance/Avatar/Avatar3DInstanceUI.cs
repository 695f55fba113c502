using Quorvik.UI;

/// <summary>An avatar in a menu.</summary>
sealed class Avatar3DInstanceUI(AModularCharacter character, AvatarVisualsDatabase visualsDatabase)
    : Avatar3DInstance(character, visualsDatabase), IInformationView<AvatarModel>
{
    public void Show(AvatarModel avatar) => Init(avatar);
}
