namespace Quorvik.Assets;

/// <summary>Names an asset in a bundle; each load is paired with one unload.</summary>
public interface IBundleResourceField
{
    Task Load();
    void Unload();
}
