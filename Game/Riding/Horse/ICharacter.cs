/// <summary>An object that a camera can follow.</summary>
interface ICharacter
{
    /// <summary>In degrees; 0 is north.</summary>
    float GetCurrentYRotAngle();
    Quaternion GetCurrentRotation();
}
