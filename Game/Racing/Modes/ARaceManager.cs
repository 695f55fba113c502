using Quorvik.Assets;
using Quorvik.Core;

/// <summary>
/// A kind of race that always has some courses on offer, as seen from the menus: which they are, what a run is worth, the player's rank,
/// and where a race leads.
/// </summary>
/// <param name="selectScreen">Where the player chooses a course.</param>
abstract partial class ARaceManager<TSelf, TDef, TCourse>(GameMode mode, string selectScreen, string scope, string bundle)
    : SceneSingleton<TSelf>, ISingletonInitialiser, IRaceOffer
    where TSelf : ARaceManager<TSelf, TDef, TCourse>
    where TDef : class, IRaceDef, new()
    where TCourse : ARaceCourse<TDef>
{
    readonly AssetBundlePreloadScope m_assetBundleScope = new(scope);

    /// <summary>Other courses are on offer.</summary>
    public event Action? OnAvailableCoursesRefreshed;

    /// <summary>The course that is ridden, or will be.</summary>
    public TCourse CurrentCourseData { get => field ??= CourseOf(new()); set; }

    /// <summary>The player has gone into a race, and is not back from it.</summary>
    public bool IsPlaying { get; protected set; }

    /// <summary>The player has had the three lessons.</summary>
    public abstract bool IsLearned { get; }
    ARaceModel IRaceOffer.Progress => Progress;
    TagListDef? IRaceOffer.TagList => CurrentCourseData.TagList;
    bool IRaceOffer.MayBeRiddenAgain =>
        IsLearned && !IsChallenge && (!CurrentCourseData.IsSubscriberCourse || SubscriptionsManager.Instance.IsSubscribed);

    protected abstract ARaceModel Progress { get; }
    protected abstract ARaceSettings Numbers { get; }
    protected abstract IReadOnlyList<TDef> Rows { get; }
    protected static PlayerHorseModel? RidingHorse => PlayerHorseManager.Instance.GetCurrentRidingHorse();

    public string CourseID => CurrentCourseData.Def.ID;
    protected bool IsChallenge => NPCChallengerManager.Instance.IsCurrentChallenge(mode, CourseID);

    public virtual Task<bool> Initialise()
    {
        m_assetBundleScope.AddAssetBundle(bundle);
        m_assetBundleScope.LoadAssetBundles().Forget();
        NPCCommunityManager.Instance.OnEventChanged += RefreshAvailableRaces;
        MainHubScreen.OnMainHubEnter += OnMainHubEnter;
        m_coursesCachedByDifficulty = null;
        return Task.FromResult(true);
    }

    protected override void OnDestroy()
    {
        m_assetBundleScope.UnloadAssetBundles();
        base.OnDestroy();
    }

    /// <summary>Who leaves in the middle of the lessons finds them as they were.</summary>
    public abstract void TryResetFTUEState();

    protected abstract TCourse CourseOf(TDef course);

    /// <summary>A reminder may lead home out of the middle of a race.</summary>
    void OnMainHubEnter()
    {
        IsPlaying = false;
        TryResetFTUEState();
    }
}
