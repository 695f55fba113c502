namespace Quorvik.Graphics;

/// <summary>Describes one portrait.</summary>
public interface IPortraitVisualData<in VisualData, out PortraitHash>
{
    /// <summary>Portraits with equal hashes share a picture.</summary>
    PortraitHash GetHash();
    /// <summary>Lower ones are drawn first.</summary>
    int CompareTo(VisualData other);
}
