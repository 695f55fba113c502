/// <summary>How dirty a horse's coat is, from 0 to 1: the mud on its legs, and the dust on its body.</summary>
readonly record struct CoatDirt(float Mud, float Dust)
{
    /// <summary>Of a horse that was ridden, or comes from the wild.</summary>
    public static readonly CoatDirt FromOutside = new(1, 0.4f);
    /// <summary>Of a horse that only stood in the yard.</summary>
    public static readonly CoatDirt FromYard = new(0.15f, 0.5f);

    public static CoatDirt operator *(CoatDirt dirt, float share) => new(dirt.Mud * share, dirt.Dust * share);
}
