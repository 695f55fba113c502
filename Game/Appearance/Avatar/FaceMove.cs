/// <summary>Movements of the face, which can be added up; 1 is the largest extent of each.</summary>
enum FaceMove { BrowIn, BrowOut, Knit, Squint, Smile, Down, Open, Pucker, Show, Press }
