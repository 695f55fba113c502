namespace Content.Valley;

/// <summary>
/// Bakes the templates of all things in the valley for the streaming around the player. Their meshes are in the valley's bundle.
/// </summary>
sealed class ThingsRecipe() : ARecipe("level.environment_paging")
{
    public override void Bake(BundleWriter into)
    {
        foreach (var thing in Things.All)
        {
            Add(Prefab.Of(Props.Visible, thing.Name));
            Add(Prefab.Of(Props.Build, thing.Name));
            if (thing.Solids.Length > 0) Add(Prefab.Of(Props.Solid, thing.Name));
        }

        void Add(Prefab template) => into.Add(template.Name, template);
    }
}
