/// <summary>What barrel races and flag chases say of a course.</summary>
interface IRaceDef
{
    string ID { get; }
    bool IsEnabled { get; }
    bool IsSubscriberOnly { get; }
    Difficulties Difficulty { get; }
    string UnlockLocationID { get; }
    /// <summary>Counted over the courses of its difficulty.</summary>
    int StarsToUnlock { get; }
    string MaxRewardID { get; }
}

/// <summary>A course as it is offered and ridden.</summary>
/// <param name="Def">Its row in the tables.</param>
/// <param name="TagList">What its event asks the horse to wear; null without one.</param>
abstract record ARaceCourse<TDef>(TDef Def, TagListDef? TagList) where TDef : IRaceDef
{
    public virtual bool IsSubscriberCourse => Def.IsSubscriberOnly;
}
