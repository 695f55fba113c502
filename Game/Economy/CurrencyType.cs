/// <summary>The currencies of the game.</summary>
enum CurrencyType { None, Soft, Premium, Scout, CommunityPoints = 10 }
