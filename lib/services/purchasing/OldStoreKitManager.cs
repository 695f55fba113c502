using Quorvik.Core;

namespace Quorvik.Store.Purchasing.OldStoreKit;

/// <summary>For promotions of an older store version. Such promotions don't exist here, so the class is empty.</summary>
public sealed class OldStoreKitManager : SceneSingleton<OldStoreKitManager>;
