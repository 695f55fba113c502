namespace Quorvik.Graphics;

/// <summary>Brings a collection of things into the world while it is switched on.</summary>
public abstract class AStaticPropCollector : Component
{
    public abstract StaticPropCollection? PropCollection { get; }
    public virtual bool IsCollectionInitialised => PropCollection is { IsCollectionInitialised: true };

    protected override void OnEnable() => StaticPropPoolingManager.Instance.AddStaticPropCollector(this);

    protected override void OnDisable()
    {
        if (StaticPropPoolingManager.Exists) StaticPropPoolingManager.Instance.RemoveStaticPropCollector(this);
    }
}

/// <summary>Stands where the collection belongs.</summary>
public sealed class StaticPropCollector(StaticPropCollection? collection) : AStaticPropCollector
{
    public override StaticPropCollection? PropCollection => collection;
}
