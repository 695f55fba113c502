using Quorvik.UI;

/// <summary>Shows the type of a piece of clothing, or its full name. This game doesn't use it.</summary>
sealed class AvatarCosmeticSlotNameUI(ASmartText slotName) : Component, IInformationView<AvatarCosmeticDef?>
{
    public bool CategoryNameOnly { get; init; }

    public void Show(AvatarCosmeticDef? cosmetic)
    {
        if (cosmetic == null) return;
        slotName.Text = !CategoryNameOnly ? cosmetic.GetLocalisedDisplayName()
            : cosmetic.Subcategory != AvatarCosmeticSubcategory.None ? Words.Of(cosmetic.SubcategoryKey)
            : Words.Of($"cosmetics.avatar.cosmetic_slot_name_singular_{(int)cosmetic.Slot:00}");
    }
}
