/// <summary>The states of a horse that nobody rides. Each kind of horse can implement them differently.</summary>
enum AIStateType { Idle, Corralling, NavigateToDestination, FollowPlayer }
