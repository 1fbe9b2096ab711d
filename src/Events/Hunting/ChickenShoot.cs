/*
 * Runs the shooting field of a chicken hunt: the waves, the shots and the words that rise from
 * them. Waves takes chickens from a pool and activates them. A tap on a chicken arrives as a
 * message at OnShot, a miss at OnMissBullet, and both go on to Shoot. There Spend decides whether
 * the shot happens; its outcome waits in a queue until the fire animation has ended, then the
 * chicken dies and Land is told. An active fade stops the clock of the waves, and OnPlay lifts it.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The field of a hunt, owned by the event <typeparamref name="W"/>: waves of chickens, the gun, and what rises from each shot.</summary>
public abstract class ChickenShoot<W> : SimpleBehaviour where W : class
{
    protected const string ThighIcon = "UI5_Icon_Thigh", ChickenIcon = "UI5_Icon_Chicken";

    private const string HasReadRules = "hunt_has_read_rules";
    private const int TextsAtFirst = 10;

    public SceneObject ChickenTemplate = null!, textDamage = null!;
    public SceneObject panel = null!, fade = null!;
    public int numChickenOneWave = 5;
    public float minDelayBwOne = 0.5f, minDelayBwWave = 3, maxDelayBwWave = 7;
    public Rig spineGun = null!;

    /// <summary>The gun's pivot.</summary>
    public SceneObject target = null!;

    [SoundName] public string audioGun = "";
    [SoundName] public string[] audioFail = [], audioHit = [];

    private readonly List<HuntText> lsTextDame = [];

    // Shots whose flash still shows, the oldest first.
    private readonly Queue<Action> _shots = [];
    private Vector2 touchPosWorld;

    public List<FlyingChicken> lsChicken { get; } = [];

    private Vector2 touchPosGen => panel.ToLocal(touchPosWorld);

    protected override void OnWake()
    {
        for (var i = 0; i < numChickenOneWave; i++) Grow(lsChicken, ChickenTemplate);
        for (var i = 0; i < TextsAtFirst; i++) Grow(lsTextDame, textDamage);
    }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_SHOT_CHICKEN_HUNTING, OnShot);
        Listen(HuntPause.Message, Pause);
        Messenger.Subscribe<W>(OnUpdateEvent);

        // The first visit begins with the rules, before a bullet is lost.
        fade.Active = Prefs.GetInt(HasReadRules) == 0;
        // The waves start even under the rules, but Pass counts no time until the fade is gone.
        InitTween();
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<W>(OnUpdateEvent);
        // StopAll goes first, because a delayed CompleteShot that ran after the loop would find
        // the queue empty and throw. The loop then lands the shots whose bullets are already
        // spent.
        StopAll();
        while (_shots.Count > 0) CompleteShot();
        lsTextDame.ForEach(text => text.Hide());
    }

    public void OnShot(Message<(SceneObject Chicken, int Load, Action Die)> message)
    {
        Shoot(message.Data.Load, message.Data.Die);
    }

    /// <summary>Who taps a chicken once more while it falls still means that one, and loses nothing by it.</summary>
    public void OnMissBullet()
    {
        // With no touch to check, it counts as a miss too.
        if (Input.Touches is not [var touch, ..] || !lsChicken.Exists(chicken => chicken.IsFallingAt(touch.World))) Shoot(null, null);
    }

    public void Pause(Message message)
    {
        ChickenPause();
        fade.Active = true;
    }

    public void OnPlay()
    {
        Prefs.SetInt(HasReadRules, 1);
        fade.Active = false;
        ChickenResume();
    }

    public void ChickenPause() => lsChicken.ForEach(chicken => chicken.OnPause());

    public void ChickenResume() => lsChicken.ForEach(chicken => chicken.OnResume());

    /// <summary>
    /// The rest is drawn once here, so all waves of this run share it.
    /// </summary>
    public void InitTween() => Run(Waves(Rng.Play.Range(minDelayBwWave, maxDelayBwWave)));

    public FlyingChicken GetPool(int kind)
    {
        var chicken = lsChicken.Find(spare => !spare.Object.Active) ?? Grow(lsChicken, ChickenTemplate);
        // Setting the kind also places the chicken, and its OnEnable reads that place to find the
        // opposite edge, so this must come before activation. Until the caller activates it, the
        // pool would hand out the same one again.
        chicken.ckID = kind;
        return chicken;
    }

    public HuntText GetTextDamePool() => lsTextDame.Find(spare => !spare.Object.Active) ?? Grow(lsTextDame, textDamage);

    public virtual void OnUpdateEvent(W announced)
    {
    }

    public virtual void RotateGun()
    {
        // The angle is measured from straight up and grows to the left: a touch directly above
        // gives 0, one directly to the right gives -90.
        var way = touchPosWorld - target.Position;
        target.Rotation = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
    }

    /// <summary>The kind of the next chicken.</summary>
    protected abstract int NextKind();

    /// <summary>Spends a bullet, if there is one. No load is a miss.</summary>
    protected abstract bool Spend(int? load);

    /// <summary>The shot has landed.</summary>
    protected abstract void Land(Vector2 point, int? load);

    protected void Rise(Vector2 point, string words, Colour colour, string sound, string? icon)
    {
        SoundManager.SoundGeneral(sound);
        GetTextDamePool().Show(point, words, colour, icon);
    }

    /// <summary>
    /// Needs at least one entry in audioFail.
    /// </summary>
    protected void RiseMiss(Vector2 point) => Rise(point, ScriptLocalization.hunt_miss, Colour.White, audioFail[0], null);

    private void Shoot(int? load, Action? die)
    {
        if (!Spend(load)) return;

        if (Input.Touches is [var touch, ..]) touchPosWorld = touch.World;
        // Fixed now, since another tap may move touchPosWorld before this shot lands.
        var point = touchPosGen;
        SoundManager.SoundBullet(audioGun);
        RotateGun();
        spineGun.Play("fire", mix: 0);
        _shots.Enqueue(() =>
        {
            die?.Invoke();
            Land(point, load);
        });
        // Each shot queues one action and schedules one call, so every call finds a shot to
        // complete.
        Delay(spineGun.LengthOf("fire"), CompleteShot);
    }

    private void CompleteShot() => _shots.Dequeue()();

    private T Grow<T>(List<T> pool, SceneObject template) where T : Behaviour
    {
        pool.Add(panel.AddChildKeepState(template).Need<T>());
        return pool[^1];
    }

    private IEnumerator Waves(float rest)
    {
        // With the default fields a wave waits 2.5 seconds, sends five chickens 0.5 apart and
        // rests 3 to 7, so waves begin about 8 to 12 seconds apart.
        while (true)
        {
            yield return Pass(minDelayBwOne * numChickenOneWave);
            for (var i = 0; i < numChickenOneWave; i++)
            {
                GetPool(NextKind()).Object.Active = true;
                yield return Pass(minDelayBwOne);
            }

            yield return Pass(rest);
        }
    }

    private IEnumerator Pass(float seconds)
    {
        while (seconds > 0)
        {
            yield return null;
            // Time is counted frame by frame, because a plain wait would run on while the fade
            // shows.
            if (!fade.Active) seconds -= Time.Delta;
        }
    }
}

/// <summary>Holds the chickens still while the player looks at a pack.</summary>
public static class HuntPause
{
    public const string Message = MessageID.PAUSE_MINIGANE;
}

/// <summary>What a shot won, rising from where it landed.</summary>
public sealed class HuntText : Behaviour
{
    private static readonly Vector2 Start = new(10, 30), End = new(10, 90);

    // From further out the words would leave the field.
    private static readonly Vector2 Furthest = new(240, 186);

    private static readonly Colour Ink = Colour.Parse("0A1030");

    public Label Words = null!;
    public Picture Icon = null!;
    public TweenPosition Way = null!;

    public void Show(Vector2 point, string words, Colour colour, string? icon)
    {
        // A point at x 300 is pulled in to 240; Start then puts the words at 250.
        point = Vector2.Clamp(point, -Furthest, Furthest);
        (Words.Text, Words.Tint, Icon.Object.Active) = (words, colour, icon != null);
        // Red alone tells dark words from light ones: below half they get a white outline, while
        // white words get Ink.
        Words.OutlineColour = colour.R < 0.5f ? Colour.White : Ink;
        if (icon != null) Icon.Sprite = icon;
        (Way.From, Way.To, Object.LocalPosition) = (point + Start, point + End, point + Start);
        Object.IndexInParent = Object.Parent!.Children.Count - 1;
        Object.Active = true;
    }

    /// <summary>
    /// An inactive text is free again for GetTextDamePool.
    /// </summary>
    public void Hide() => Object.Active = false;
}
