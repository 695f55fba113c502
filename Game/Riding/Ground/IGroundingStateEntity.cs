/// <summary>Somebody who wants to know what he stands on.</summary>
interface IGroundingStateEntity
{
    CapsuleMotor CharacterMotor { get; }
    GroundType CurrentGroundType { set; }
}
