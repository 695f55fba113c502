/// <summary>What things are paid with.</summary>
enum CurrencyType { None, Soft, Premium, Scout, CommunityPoints = 10 }
