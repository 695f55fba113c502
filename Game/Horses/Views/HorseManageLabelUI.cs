using Quorvik.UI;

/// <summary>Whether a horse has a label or a border of her own already.</summary>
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
