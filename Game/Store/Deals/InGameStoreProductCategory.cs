/// <summary>The shelves of the deals, by what lies on them.</summary>
enum InGameStoreProductCategory { UNKNOWN = -1, Charms, Currencies, Energy, Offerwall }
