/// <summary>The pages of the store, by the names that links give them.</summary>
enum StoreScreenTab { Undefined, Subs, Offers, CurrencyPacks, PCDeals }
