/// <summary>Somebody whom a camera can follow.</summary>
interface ICharacter
{
    /// <summary>In degrees; 0 looks north.</summary>
    float GetCurrentYRotAngle();
    Quaternion GetCurrentRotation();
}
