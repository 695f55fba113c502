namespace Quorvik.Assets;

public sealed class TextureResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Texture>(assetBundle, assetName, subAssetName);

public sealed class PrefabResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Prefab>(assetBundle, assetName, subAssetName);

public sealed class MaterialResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Material>(assetBundle, assetName, subAssetName);

/// <summary>A texture with many sprites on it.</summary>
public sealed class SpriteAtlasResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Texture>(assetBundle, assetName, subAssetName);

/// <summary>For authored data of any kind.</summary>
public sealed class DataAssetResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<object>(assetBundle, assetName, subAssetName);

/// <summary>A sprite of its own, or a part of an atlas.</summary>
public class SpriteResourceField(string assetBundle = "", string assetName = "", string subAssetName = "")
    : BundleResourceField<Sprite>(assetBundle, assetName, subAssetName)
{
    public bool IsAtlasSprite => SubAssetName.Length > 0;
}
