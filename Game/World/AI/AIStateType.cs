/// <summary>The states of a horse without a rider. Each kind of horse can implement them differently.</summary>
enum AIStateType { Idle, Corralling, NavigateToDestination, FollowPlayer }
