using System.Collections;
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>Opens a chest before the player's eyes and lists what was in it. All of that is his already; a tap skips the show.</summary>
public sealed class PanelReward : Behaviour
{
    private const float SecondsToOpen = 0.05f, SecondsToRewards = 1.75f, SecondsToHide = 0.25f;
    private const float SecondsOfAllEntries = 0.6f, MostSecondsBetweenEntries = 0.08f;
    private const int MostInView = 20, RoomOfGlow = 16;

    public Picture sFade = null!;
    public TweenAlpha tweenAlpha = null!;
    public Particles openChestFX = null!;
    public ScrollView scrollView = null!;
    public Grid table = null!;
    public UIItemReward uIItemReward = null!;
    public SceneObject btnClaim = null!, btnSkip = null!, SkipHint = null!;

    /// <summary>What a single thing is good for: with several the shelf has no room to say it.</summary>
    public Label Use = null!;

    /// <summary>Comes with the list.</summary>
    public SceneObject[] Revealed = [];

    /// <summary>Lifts the chest off the place of the list.</summary>
    public TweenPart Lift = null!;

    /// <summary>Gives the page back after the claim.</summary>
    public TweenPart Leave = null!;

    /// <summary>The light of the best thing in it: around the shut chest, behind the open one, and out of it.</summary>
    public RevealLight Sky = null!, Rays = null!, Flash = null!;

    /// <summary>Where the lights come from that fly to the shelf, and where they are made.</summary>
    public SceneObject Mouth = null!, Lights = null!;

    [SoundName] public string soundOpen = "ChestShake", soundBurst = "ChestOpen";

    /// <summary>The usual chest and the grand one.</summary>
    public Rig[] skeletonAnimation_ChestList = [];

    private Rig? skeletonAnimation_Chest;
    private Action? callback;
    private StageLock? _held;
    private Worth _best;
    private readonly List<FlyingLight> _lights = [];

    public List<UIItemReward> items { get; } = [];

    public IReadOnlyList<IReward> listReward { get; private set; } = [];

    public ChestType chestType { get; private set; }

    /// <summary>From the start of an opening to its claim.</summary>
    public bool IsOpen { get; private set; }

    protected override void OnWake()
    {
        foreach (var chest in skeletonAnimation_ChestList) chest.Completed += HandleComplete;
    }

    protected override void OnDisable()
    {
        End();
        (btnClaim.Active, Object.Active) = (false, false);
    }

    public PanelReward InitReward(IReadOnlyList<IReward> rewards)
    {
        listReward = [.. rewards];
        while (items.Count < rewards.Count) items.Add(table.Object.AddChildDisable(uIItemReward.Object).Need<UIItemReward>());
        return this;
    }

    /// <summary>Holds the stage until the rewards are listed.</summary>
    public void ShowAnimOpenChest(ChestType type, Action? claimed, int model)
    {
        ResetUI();
        (chestType, callback, skeletonAnimation_Chest) = (type, claimed, skeletonAnimation_ChestList[model]);
        (_held, IsOpen, Object.Active, btnSkip.Active) = (PopupStageManager.Lock(), true, true, true);
        _best = Worth.Best(listReward);
        openChestFX.Tint = _best.Light;
        Sky.Shine(_best);
        // A lesson takes all taps.
        SkipHint.Active = !TutorialManager.HoldsInput;
        Lift.ResetToBeginning();
        Leave.ResetToBeginning();
        tweenAlpha.Restart();
    }

    public void OnFadeInSuccessed()
    {
        if (!btnSkip.Active) return;
        SetAnimChest(SkinOf(chestType));
        while (_lights.Count < Math.Min(listReward.Count, MostInView)) _lights.Add(Templates.Spawn(nameof(FlyingLight), Lights).Need<FlyingLight>());
        Run(CoWaitForShowItem(SecondsToRewards));
    }

    public void SetAnimChest(string skin)
    {
        Rattle();
        var chest = ShowChest(skin, "idle");
        Delay(SecondsToOpen, () => chest.Play("open"), Clock.Real);
    }

    public void Rattle() => Sound.Play(soundOpen);

    /// <summary>The lid flies up; a mark of the animation calls it.</summary>
    public void Burst()
    {
        Sound.Play(soundBurst);
        openChestFX.Play();
        Rays.Shine(_best);
        Flash.Shine(_best);
    }

    public void HandleComplete(RigPlay play)
    {
        if (play.Name == "open") play.Rig.Play("idle_open", loops: true);
    }

    public IEnumerator CoWaitForShowItem(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        ShowRewards(isWatched: true);
    }

    public void OnClickSkip()
    {
        StopAll();
        tweenAlpha.JumpToEnd();
        if (!openChestFX.IsAlive) Burst();
        ShowChest(SkinOf(chestType), "idle_open");
        ShowRewards(isWatched: false);
    }

    public void ClickBtnClaim()
    {
        if (!IsOpen) return;
        StopAll();
        End();
        (btnSkip.Active, btnClaim.Active) = (false, false);
        Leave.Restart();
        Delay(SecondsToHide, () => Object.Active = false, Clock.Real);
        if (TutorialManager.HoldsInput && (Gates.Chests.IsNew || Gates.EngineChests.IsNew))
            TutorialManager.Instance!.ActiveBackground(true);
    }

    private static string SkinOf(ChestType type) => type switch
    {
        ChestType.GoldChest => "golden",
        ChestType.GemChest => "mystic",
        ChestType.EngineChest => "engine_1",
        ChestType.GemChest1 => "diamond",
        ChestType.EngineChest2 => "engine_2",
        _ => "",
    };

    private void ResetUI()
    {
        (Object.Active, btnClaim.Active, sFade.Alpha) = (false, false, 0);
        foreach (var chest in skeletonAnimation_ChestList) chest.Object.Active = false;
        foreach (var thing in Revealed) thing.Active = false;
        (Rays.Object.Active, Flash.Object.Active) = (false, false);
    }

    private Rig ShowChest(string skin, string animation)
    {
        var chest = skeletonAnimation_Chest!;
        (chest.Skin, chest.Object.Active) = (skin, true);
        chest.Play(animation, loops: true, mix: 0);
        return chest;
    }

    /// <summary>Whoever has skipped the show waits for no light either.</summary>
    private void ShowRewards(bool isWatched)
    {
        _held?.Dispose();
        (btnSkip.Active, btnClaim.Active) = (false, true);
        foreach (var thing in Revealed) thing.Active = true;
        Lift.PlayForward();
        var between = isWatched ? MathF.Min(MostSecondsBetweenEntries, SecondsOfAllEntries / Math.Max(1, listReward.Count)) : 0;
        // The best comes last.
        var (turn, flying) = (0, 0);
        foreach (var (place, reward) in listReward.Index().OrderBy(entry => Worth.Of(entry.Item)))
            Send(reward, items[place], turn++ * between, isWatched && place < MostInView ? _lights[flying++] : null);
        Use.Text = listReward is [RewardInfo only]
            ? $"[ffe27a]{RewardHandler.GetRewardName(only)}[-]\n{RewardHandler.GetRewardDescription(only, RewardHandler.GetMoreInfo(only))}" : "";
        // The shelf has room for twenty: one or two things would be lost on it.
        var scale = listReward.Count switch { 1 => 2.3f, 2 => 2, <= 6 => 1.5f, <= 12 => 1.15f, _ => 1 };
        table.Object.LocalScale = new Vector2(scale);
        table.PerLine = Math.Clamp(listReward.Count, 1, (int)(scrollView.Size.X / table.Cell.X / scale));
        table.Arrange();
        scrollView.Padding = new Vector2(0, MathF.Max(RoomOfGlow, (scrollView.Size.Y - table.Size.Y * scale) / 2));
        scrollView.ResetPosition();
    }

    /// <summary>Its light flies out of the chest; where that ends, the thing pops up.</summary>
    private void Send(IReward reward, UIItemReward item, float wait, FlyingLight? light)
    {
        var worth = Worth.Of(reward);
        item.tween!.StartDelay = light != null ? wait + FlyingLight.Seconds : wait;
        item.Object.Active = true;
        item.Show(reward);
        item.Object.GetInChildren<RewardGlow>()!.Show(worth, item.tween.StartDelay);
        light?.Fly(Mouth, item.Object, worth.Light, wait);
    }

    /// <summary>However the panel goes, the stage is let go and the caller is told, once.</summary>
    private void End()
    {
        _held?.Dispose();
        var claimed = callback;
        (callback, IsOpen) = (null, false);
        foreach (var item in items) item.Object.Active = false;
        foreach (var light in _lights) light.Object.Active = false;
        // Between the open lid and the shut one there is nothing to show.
        if (skeletonAnimation_Chest is { InPlay: true } chest) chest.Play("idle", loops: true, mix: 0);
        claimed?.Invoke();
    }
}
