/// <summary>What a ride is about.</summary>
enum GameMode { None, Befriending, TimeTrials, FlagChase, StyleEvent, BarrelRacing, Any = 20 }
