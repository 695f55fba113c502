using Game;
using Quorvik.UI;

/// <summary>Somebody of the dale who talks, as a still in a round frame; how he looks while he does is not seen yet.</summary>
sealed class NPCPortraitUI(AvatarPortraitUI picture) : Component, IInformationView<NPCPortraitSetup>
{
    public static Box Build(float size)
    {
        var picture = new AvatarPortraitUI { PortraitType = AvatarPortraitType.Head };
        return new("Speaker")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero }, Skin.Surface("card"),
            new NPCPortraitUI(picture),
            new Box("Face", Pin.Fill(8)) { picture },
        };
    }

    public void Show(NPCPortraitSetup setup)
    {
        if (ValleyPeople.All.FirstOrDefault(person => person.Name == $"{setup.Character}") is not { } person) return;
        var look = new AvatarModel();
        foreach (var (slot, cosmetic) in person.EquippedCosmetics) look.EquipCosmetic(slot, cosmetic);
        picture.Show(look);
    }
}
