namespace Game;

/// <summary>What a part of a person is made of; the shader counts them the same way.</summary>
enum Finish : byte { Skin, Eye, Cloth, Leather, Metal, Hair }
