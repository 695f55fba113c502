using Quorvik.UI;

/// <summary>Shows whether a horse has a label or a border. This game doesn't use it.</summary>
sealed class HorseManageLabelUI(SceneObject labelUnassigned, SceneObject labelAssigned) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        bool isAssigned = horse is PlayerHorseModel own
            && (!string.IsNullOrEmpty(own.BondLabel) || !string.IsNullOrEmpty(own.BorderTreatment));
        labelUnassigned.Active = !isAssigned;
        labelAssigned.Active = isAssigned;
    }
}
