using Quorvik.UI;

/// <summary>Shows its object if the player can rename the horse.</summary>
sealed class HorseRenameToggler : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => Owner.Active = horse is PlayerHorseModel own && ManageHorsePopup.CanRename(own);
}
