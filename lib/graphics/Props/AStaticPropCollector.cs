namespace Quorvik.Graphics;

/// <summary>Shows a collection of props while it is active.</summary>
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

/// <summary>Belongs on the object to which the collection is relative.</summary>
public sealed class StaticPropCollector(StaticPropCollection? collection) : AStaticPropCollector
{
    public override StaticPropCollection? PropCollection => collection;
}
