namespace Quorvel.Game.Combat;

/// <summary>A gun: plays its shot patterns in order or at random, once or for ever.</summary>
public sealed class BrxShotCtrl : Behaviour, IBulletClockUser, IWeapon
{
    public BrxUtil.AXIS m_axisMove;

    /// <summary>Bullets turn with the gun.</summary>
    public bool m_inheritAngle;
    public bool m_startOnAwake = true;
    public float m_startOnAwakeDelay = 1;
    public bool m_loop = true;
    public bool m_atRandom;
    public List<ShotInfo> m_shotList = [];
    public EventCalls m_shotRoutineFinishedCallbackEvents = new();

    private const float ShortestRest = 0.02f;

    private readonly List<ShotInfo> _left = new(32);
    private Programme _now;

    /// <summary>Told at the beginning of each pattern.</summary>
    public event Action? Fired;

    public bool shooting => _now.Running;

    /// <summary>2 fires twice as often as the list says.</summary>
    public float FireRate { get; set; } = 1;

    /// <summary>Starts the list from its beginning, unless it runs already.</summary>
    public void StartShotRoutine()
    {
        if (Fault() is { } fault)
        {
            Log.Warn(fault);
            return;
        }
        _left.Clear();
        _left.AddRange(m_shotList);
        _now = new Programme { Running = true, Index = -1 };
        if (((IBulletClockUser)this).Advance(0)) BrxTimer.instance?.Serve(this);
    }

    /// <summary>For callers that may well come again before the list is through.</summary>
    public void StartIfIdle()
    {
        if (!_now.Running) StartShotRoutine();
    }

    /// <summary>Fires no further pattern; what is on its way flies on.</summary>
    public void StopShotRoutine()
    {
        StopAll();
        _now = default;
    }

    /// <summary>Also breaks off the pattern that is being fired.</summary>
    public void CeaseFire()
    {
        StopShotRoutine();
        foreach (var entry in m_shotList) entry.m_shotObj?.CeaseFire();
    }

    // In the step after it came into play, so that its user has set the gun up by then.
    protected override void OnEnable()
    {
        if (m_startOnAwake) _ = Delay(MathF.Max(m_startOnAwakeDelay / this.GetTimeSphereOfObj(), Time.StepSeconds / 2), StartIfIdle);
    }

    protected override void OnDisable() => _now = default;

    private float RestAfter(ShotInfo entry) =>
        entry.m_afterDelay <= 0 ? 0 : MathF.Max(ShortestRest, entry.m_afterDelay / FireRate) / this.GetTimeSphereOfObj();

    private string? Fault()
    {
        if (m_shotList.Count == 0) return "Cannot shot because ShotList is null or empty.";
        var (hasShot, hasDelay) = (false, false);
        foreach (var entry in m_shotList)
        {
            hasShot |= entry.m_shotObj != null;
            hasDelay |= entry.m_afterDelay > 0;
        }
        if (!hasShot) return "Cannot shot because all ShotObj of ShotList is not set.";
        if (m_loop && !hasDelay) return "Cannot shot because loop is true and all AfterDelay of ShotList is zero.";
        return _now.Running ? "Already shooting." : null;
    }

    bool IBulletClockUser.Advance(float seconds)
    {
        if (!_now.Running || !InPlay) return false;
        _now.Rest -= seconds;
        while (_now.Rest <= 1e-5f)
        {
            if (!PickNext())
            {
                _now = default;
                m_shotRoutineFinishedCallbackEvents.Invoke();
                return _now.Running;
            }
            var entry = _left[_now.Index];
            if (entry.m_shotObj.Alive())
            {
                entry.m_shotObj.SetShotCtrl(this);
                entry.m_shotObj.Shot();
                Fired?.Invoke();
            }
            if (!_now.Running) return false;
            _now.Rest = MathF.Max(_now.Rest, -seconds) + RestAfter(entry);
        }
        return true;
    }

    private bool PickNext()
    {
        if (!m_atRandom) return ++_now.Index < _left.Count || (m_loop && (_now.Index = 0) == 0);
        if (_now.Index >= 0) _left.RemoveAt(_now.Index);
        if (_left.Count == 0 && m_loop) _left.AddRange(m_shotList);
        _now.Index = Rng.Play.Range(0, _left.Count);
        return _left.Count > 0;
    }

    private struct Programme
    {
        public bool Running;
        public int Index;
        public float Rest;
    }
}

/// <summary>One pattern of a gun and the rest after it.</summary>
[SettingsGroup]
public sealed class ShotInfo
{
    public BrxBaseShot? m_shotObj;
    public float m_afterDelay;
}
