using Quorvik.Assets;

namespace Quorvik.Localisation;

/// <summary>A reference to a picture in a bundle.</summary>
public sealed class SpriteField(string assetBundle, string assetName, string subAssetName = "")
    : SpriteResourceField(assetBundle, assetName, subAssetName), ISpriteField;
