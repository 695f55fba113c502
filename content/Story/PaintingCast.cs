namespace Content;

/// <summary>The characters in the pictures: horses by ID, people by name. Any other name is the player with a typical appearance.</summary>
static class PaintingCast
{
    public static global::HorseModel Horse(string id)
    {
        var row = BalancingManager.Get<CustomHorseTable>().Get(id) ?? throw new KeyNotFoundException($"There is no horse \"{id}\".");
        var horse = new global::HorseModel { HorseHeight = row.Height };
        horse.Visuals.CopyFrom(row);
        foreach (var slot in BalancingManager.Get<HorseCosmeticSlotDefTable>().Rows)
            if (slot.DefaultWildHorseCosmeticID.Length > 0 && string.IsNullOrEmpty(horse.GetEquippedCosmetic(slot.Slot)))
                horse.EquipCosmetic(slot.Slot, slot.DefaultWildHorseCosmeticID);
        return horse;
    }

    public static IAvatarVisuals Person(string name) => (IAvatarVisuals?)ValleyPeople.All.FirstOrDefault(person =>
        person.Name == name) ?? PracticeRider.Outfit;
}
