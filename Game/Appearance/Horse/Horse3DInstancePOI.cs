/// <summary>A horse that belongs to a place of the valley.</summary>
sealed class Horse3DInstancePOI : Horse3DInstance
{
    /// <summary>A row of the custom horses.</summary>
    public string CustomHorseID { get; set; } = "";
    /// <summary>What it wears there, by slot.</summary>
    public Dictionary<HorseCosmeticSlot, string> Cosmetics { get; } = [];
    public Animator? AnimationComponent => Animator;

    protected override void OnStart()
    {
        if (CustomHorseManager.Instance.GetCustomHorseModel(CustomHorseID) is not { } custom) return;
        // The record belongs to everybody.
        var dressed = new HorseModel(custom);
        foreach (var (slot, cosmetic) in Cosmetics) dressed.EquipCosmetic(slot, cosmetic, notify: false);
        Init(dressed);
    }
}
