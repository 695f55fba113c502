namespace Quorvik.Graphics;

/// <summary>Describes one portrait.</summary>
public interface IPortraitVisualData<in VisualData, out PortraitHash>
{
    /// <summary>Portraits with equal hashes share one picture.</summary>
    PortraitHash GetHash();
    /// <summary>The lesser is drawn first.</summary>
    int CompareTo(VisualData other);
}
