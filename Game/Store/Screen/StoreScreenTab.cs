/// <summary>The pages of the store. Their names are used in deep links.</summary>
enum StoreScreenTab { Undefined, Subs, Offers, CurrencyPacks, PCDeals }
