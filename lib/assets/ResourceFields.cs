namespace Quorvik.Assets;

public sealed class TextureResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Texture>(assetBundle, assetName, subAssetName);

public sealed class PrefabResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Prefab>(assetBundle, assetName, subAssetName);

/// <summary>Refers to a material. This game doesn't use it.</summary>
public sealed class MaterialResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Material>(assetBundle, assetName, subAssetName);

/// <summary>Refers to a texture with many sprites. This game doesn't use it.</summary>
public sealed class SpriteAtlasResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Texture>(assetBundle, assetName, subAssetName);

/// <summary>Refers to a data object of any type. This game doesn't use it.</summary>
public sealed class DataAssetResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<object>(assetBundle, assetName, subAssetName);

/// <summary>Refers to a single sprite, or to one in an atlas.</summary>
public class SpriteResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Sprite>(assetBundle, assetName, subAssetName)
{
    public bool IsAtlasSprite => SubAssetName.Length > 0;
}
