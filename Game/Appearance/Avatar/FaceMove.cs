namespace Game;

/// <summary>What a face can do. They add up; 1 is as far as each goes.</summary>
enum FaceMove { BrowIn, BrowOut, Knit, Squint, Smile, Down, Open, Pucker, Show, Press }
