/// <summary>An entity that needs to know the type of ground below it.</summary>
interface IGroundingStateEntity
{
    CapsuleMotor CharacterMotor { get; }
    GroundType CurrentGroundType { set; }
}
