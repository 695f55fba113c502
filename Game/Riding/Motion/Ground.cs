namespace HorseMotion;

/// <summary>Tells the height and the normal of the ground below or above a place.</summary>
delegate void Ground(Vector3 place, out float height, out Vector3 normal);
