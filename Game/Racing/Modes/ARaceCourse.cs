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

/// <summary>A course with its current tags.</summary>
/// <param name="Def">The row of the design table.</param>
/// <param name="TagList">The tags of the weekly event; null when there is none.</param>
abstract record ARaceCourse<TDef>(TDef Def, TagListDef? TagList) where TDef : IRaceDef
{
    public virtual bool IsSubscriberCourse => Def.IsSubscriberOnly;
}
