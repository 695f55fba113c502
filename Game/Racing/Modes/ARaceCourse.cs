using Quorvik.Assets;

/// <summary>Data of a course that barrel races and flag chases have in common.</summary>
interface IRaceDef
{
    string ID { get; }
    bool IsEnabled { get; }
    bool IsSubscriberOnly { get; }
    Difficulties Difficulty { get; }
    string UnlockLocationID { get; }
    /// <summary>Stars from courses of the same difficulty count.</summary>
    int StarsToUnlock { get; }
    string MaxRewardID { get; }
}

/// <summary>What cards and screens show about a course of a barrel race or flag chase.</summary>
interface IRaceCourse
{
    IRaceDef Data { get; }
    /// <summary>Whether only members can ride the course now.</summary>
    bool IsSubscriberCourse { get; }
    /// <summary>The name in the player's language.</summary>
    string Name { get; }
    /// <summary>The course from above; null when there is no picture.</summary>
    SpriteResourceField? Picture { get; }
    /// <summary>The player's best run; null when the player hasn't ridden the course.</summary>
    BestRun? Best { get; }
}

/// <param name="StarIncrements">The score in fifths of stars.</param>
readonly record struct BestRun(int StarIncrements, float Seconds);

/// <summary>A course with its current tags.</summary>
/// <param name="Def">The row of the design table.</param>
/// <param name="TagList">The tags of the weekly event; null when there is none.</param>
abstract record ARaceCourse<TDef>(TDef Def, TagListDef? TagList) : IRaceCourse where TDef : IRaceDef
{
    IRaceDef IRaceCourse.Data => Def;
    public virtual bool IsSubscriberCourse => Def.IsSubscriberOnly;
    public abstract string Name { get; }
    public abstract SpriteResourceField? Picture { get; }
    public abstract BestRun? Best { get; }
}
