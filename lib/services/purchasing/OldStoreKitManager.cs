using Quorvik.Core;

namespace Quorvik.Store.Purchasing.OldStoreKit;

/// <summary>Would look after promotions of an older store; there are none.</summary>
public sealed class OldStoreKitManager : SceneSingleton<OldStoreKitManager>;
