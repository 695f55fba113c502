/// <summary>Shows the level from which charms can be used.</summary>
sealed class CharmUnlockLevelUI(LocaliseSmartText text) : Component
{
    protected override void OnEnable() =>
        text.UpdateParameters(Utils.GetNumberString(BalancingSettings.Instance.Scouting.CharmsUnlockLevel));
}
