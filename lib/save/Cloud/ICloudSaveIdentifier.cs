namespace Quorvik.CloudSave;

/// <summary>In short, whose game it is and how far it has come.</summary>
public interface ICloudSaveIdentifier
{
    /// <summary>0 for the same player on the same machine; below 0 when this one is older.</summary>
    int CompareTo(ICloudSaveIdentifier? other);
    /// <summary>Texts, whole numbers and yes or no.</summary>
    Dictionary<string, object?> ToDictionary();
    void PopulateFromData(IReadOnlyDictionary<string, object?> dictionary);
}
