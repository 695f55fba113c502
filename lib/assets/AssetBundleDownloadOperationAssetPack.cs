using Quorvik.Platform;

namespace Quorvik.Assets;

/// <summary>Has the store deliver the pack of the bundle, and opens the file in it.</summary>
sealed class AssetBundleDownloadOperationAssetPack(AssetBundleInfo info, IAssetPacks packs) : AssetBundleDownloadOperation(info)
{
    const float ShareOfDelivery = 0.5f;

    protected override float RunningProgress => base.RunningProgress * ShareOfDelivery;

    protected override async Task<Bundle?> Fetch()
    {
        string pack = AssetBundleUtils.GetAssetPackNameForBundle(Info.AssetBundleName);
        if (!await InSlot(() => packs.Deliver(pack, this))) throw new IOException("AssetPack Download Failed");
        return IsPrefetch ? null : await Open(AssetBundleList.FileIn(packs.FolderOf(pack)!, Info.AssetBundleName));
    }
}
