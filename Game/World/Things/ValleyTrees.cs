/// <summary>Builds the trees from the baked data.</summary>
static class ValleyTrees
{
    public static string NameOf(string kind) => $"Valley/Trees/{kind}";

    public static TerrainTreeInstancingHandler Build() => new()
    {
        Profile = new(ValleyGrid.Large, InstanceProfile.LongestFade),
        TreeInstanceSetups = [.. Props.Kinds.Where(kind => kind.HasFarCard).Select(kind => new TreeInstanceSetup(
            Prefab.Of(Props.Visible, kind.Name), Bundle.Get<SerializableTreeInstance[]>(NameOf(kind.Name))))],
    };
}
