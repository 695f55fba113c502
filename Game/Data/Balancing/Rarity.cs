/// <summary>How rarely something is found; the numbers stand in tables and saved games.</summary>
enum Rarity { Undefined = -1, Default, Common, Uncommon, Rare, Epic, Legendary, Num }
