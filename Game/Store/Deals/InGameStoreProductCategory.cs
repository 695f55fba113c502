/// <summary>The categories of products; the store shows a shelf for each.</summary>
enum InGameStoreProductCategory { UNKNOWN = -1, Charms, Currencies, Energy, Offerwall }
