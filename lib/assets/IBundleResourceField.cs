namespace Quorvik.Assets;

/// <summary>Refers to an asset in a bundle. Each call of Load needs one call of Unload.</summary>
public interface IBundleResourceField
{
    Task Load();
    void Unload();
}
