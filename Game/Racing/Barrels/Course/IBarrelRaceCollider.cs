/// <summary>Marks what the horse of a barrel race can touch.</summary>
interface IBarrelRaceCollider;
