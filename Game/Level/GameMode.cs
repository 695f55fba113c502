/// <summary>The activity of a ride.</summary>
enum GameMode { None, Befriending, TimeTrials, FlagChase, StyleEvent, BarrelRacing, Any = 20 }
