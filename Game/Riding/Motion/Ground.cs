namespace HorseMotion;

/// <summary>Returns height and normal of the ground at a position.</summary>
delegate void Ground(Vector3 place, out float height, out Vector3 normal);
