/// <summary>The shapes of colliders.</summary>
enum SolidKind { Post, Box, Jump, Hull }
