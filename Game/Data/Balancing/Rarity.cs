/// <summary>How rare something is. The numbers are used in tables and saved games.</summary>
enum Rarity { Undefined = -1, Default, Common, Uncommon, Rare, Epic, Legendary, Num }
