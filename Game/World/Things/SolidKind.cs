/// <summary>What of a thing is solid.</summary>
enum SolidKind { Post, Box, Jump, Hull }
