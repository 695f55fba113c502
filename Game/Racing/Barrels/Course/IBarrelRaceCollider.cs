/// <summary>Marks the objects that the horse can touch in a barrel race.</summary>
interface IBarrelRaceCollider;
