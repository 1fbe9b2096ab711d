/*
 * Runs a paged carousel of offers inside a panel, with a timed advance and dragging that share one
 * position, _shift. OnCreate deals the offers out to the slides and centres the first; from then
 * on CenterOnChild is the step every page turn goes through, and it restarts the SlideOn routine.
 * Dragging stops that routine and moves the slides directly, and letting go returns control
 * through Settle. The slides only draw their offer, follow its countdown and pass on taps.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A carousel of offers: it slides on by itself, round and round, and follows the finger.</summary>
public sealed class HomePackSlide : Panel
{
    /// <summary>
    /// At the default timeSlide of 0.5 this makes 25 steps: the loop in SlideOn does 24, and the
    /// change of index does the last.
    /// </summary>
    private const float SecondsOfStep = 0.02f;

    /// <summary>A drag of this share of a slide turns the page.</summary>
    private const float ShareToTurn = 0.15f;

    /// <summary>
    /// The force shrinks the remaining shift by the time passed, whatever the frame rate: at 60
    /// frames a second about 0.79 of it is left after each. Below AlmostAtRest it is set to exactly
    /// 0, which the loop in SlideOn waits for.
    /// </summary>
    private const float SpringForce = 14, AlmostAtRest = 0.002f;

    public PackItemSlide[] lsPackItem = [];
    public Picture[] indexSprites = [];
    public float timeSlide = 0.5f;
    public Colour selectColor = new(1, 0, 0);

    /// <summary>
    /// Never longer than lsPackItem; entry i is shown by slide i, so index serves for both.
    /// </summary>
    private IReadOnlyList<IPackInfoWrapper> _top4Pack = [];
    private Routine? _coSlidepack;

    // How many slides the one in the middle has moved to the left.
    private float _shift;

    public int index { get; private set; }

    protected override bool TakesTouches => true;

    /// <summary>The running offers that a tap can open, the most important first.</summary>
    public static List<IPackInfoWrapper> RunningOffers()
    {
        var packs = IAPPackManager.Instance;
        IPackInfoWrapper[] all = [.. packs.Advertised.Select(offer => new ItemShopWrapper(offer)),
            .. packs.ListPackInfo.Select(row => new IAPPackInfoWrapper(row))];
        // An offer whose slide has no popup, or one that home cannot open, is left out here.
        return [.. all.Where(offer => offer.IsActive && offer.PackSlideInfos.GetValueOrDefault(offer.Key)?.Popup is { } popup && HomeWays.Has(popup))
            .OrderBy(offer => IAPPackManager.PriorityOf(offer.PriorityNew, offer.PriorityOld)).ThenBy(offer => offer.Premium)];
    }

    public void OnCreate(IEnumerable<IPackInfoWrapper> offers)
    {
        _top4Pack = [.. offers.Take(lsPackItem.Length)];
        for (var i = 0; i < lsPackItem.Length; i++)
        {
            (lsPackItem[i].Object.Active, indexSprites[i].Object.Active) = (i < _top4Pack.Count, i < _top4Pack.Count);
            // Comes after the slide is switched on, because the slide switches itself off again
            // when its offer has no slide data.
            if (i < _top4Pack.Count) lsPackItem[i].OnCreate(_top4Pack[i]);
        }
        CenterOnChild(lsPackItem[0].Object);
    }

    /// <summary>That slide stands in the middle now; none is the next one.</summary>
    public void CenterOnChild(SceneObject? centred) => CenterOnChild(centred, 0);

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => OnCreate(RunningOffers()));
        OnCreate(RunningOffers());
    }

    protected override bool Claims(Vector2 way) => _top4Pack.Count > 1 && MathF.Abs(way.X) > MathF.Abs(way.Y);

    protected override void OnDrag(Vector2 place, Vector2 way, bool inside)
    {
        if (_top4Pack.Count < 2) return;
        Stop(_coSlidepack);
        // A move to the left has a negative X and raises the shift: 100 to the left on a panel 400
        // wide adds 0.25. The clamp keeps a drag from going past the neighbouring slide.
        Shift(Math.Clamp(_shift - way.X / Size.X, -1, 1));
    }

    protected override void OnRelease(Vector2 place, bool inside) => Settle();

    protected override void OnLetGo() => Settle();

    private void Settle()
    {
        // The turn is taken off the shift so that nothing jumps. At 0.3 the next slide becomes the
        // middle with a shift of -0.7, which leaves it 0.7 of a width to the right, where it
        // already was. At -0.1 the turn is 0 and the slide springs back.
        var turn = MathF.Abs(_shift) > ShareToTurn ? MathF.Sign(_shift) : 0;
        if (_top4Pack.Count > 1) CenterOnChild(lsPackItem[(index + turn + _top4Pack.Count) % _top4Pack.Count].Object, _shift - turn);
    }

    private void CenterOnChild(SceneObject? centred, float shift)
    {
        // Stopped before the check for an empty list, so a carousel that has lost its offers does
        // not go on sliding.
        Stop(_coSlidepack);
        if (_top4Pack.Count == 0) return;
        index = centred == null ? (index + 1) % _top4Pack.Count : Array.FindIndex(lsPackItem, item => item.Object == centred);
        for (var i = 0; i < indexSprites.Length; i++) indexSprites[i].Tint = i == index ? selectColor : Colour.White;
        Shift(shift);
        if (_top4Pack.Count > 1) _coSlidepack = Run(SlideOn());
    }

    private IEnumerator SlideOn()
    {
        // From where the finger has left it.
        for (; _shift != 0; Shift(MathF.Abs(_shift) < AlmostAtRest ? 0 : _shift * MathF.Exp(-SpringForce * Time.RealDelta))) yield return null;

        // The shop is also open over a level that is held.
        yield return Wait.RealSeconds(_top4Pack[index].DelayTime);
        for (var step = 1; step < MathF.Round(timeSlide / SecondsOfStep); step++)
        {
            Shift(step * SecondsOfStep / timeSlide);
            yield return Wait.RealSeconds(SecondsOfStep);
        }
        // Forgotten first, or CenterOnChild would stop the very routine that is calling it. The
        // step to the next index with shift 0 looks the same as the full shift of 1.
        _coSlidepack = null;
        CenterOnChild(null);
    }

    // The others wait on the side from which they would come.
    private void Shift(float shift)
    {
        _shift = shift;
        for (var i = 0; i < _top4Pack.Count; i++)
        {
            // Counts places to the right of the middle, round the end of the list. With four
            // offers and index 0, slide 3 has place 3; a negative shift makes that -1, so at -0.25
            // it stands 0.75 of a width to the left.
            var place = (i - index + _top4Pack.Count) % _top4Pack.Count;
            if (shift < 0 && place > 0) place -= _top4Pack.Count;
            lsPackItem[i].Object.LocalPosition = new Vector2((place - shift) * Size.X, 0);
        }
    }
}

/// <summary>One slide of the carousel.</summary>
public sealed class PackItemSlide : Behaviour
{
    public Label lCountDown = null!, lPackName = null!, lDescription = null!;
    public SceneObject bgCountDown = null!;
    public Picture sBgButton = null!;

    private IPackInfoWrapper? _offer;

    public PackItemSlide OnCreate(IPackInfoWrapper offer)
    {
        // Slides are used again at each update, so the former offer must be let go or it would go
        // on writing its time into this label.
        _offer?.OnRemainTimeChange -= OnCountDown;
        _offer = offer;
        if (!offer.PackSlideInfos.TryGetValue(offer.Key, out var slide))
        {
            Object.Active = false;
            return this;
        }

        if (offer.NeedCountDown) offer.OnRemainTimeChange += OnCountDown;
        // Fills the label at once instead of at the next tick; the time comes from whichever kind
        // of data the offer holds, or is 0.
        OnCountDown(offer.GetData<ItemShop>()?.remainTime ?? offer.GetData<IAPPackInfo>()?.ServerInfo?.remainTime ?? 0);
        lCountDown.Object.Active = bgCountDown.Active = offer.NeedCountDown;
        (lPackName.Text, lDescription.Text, sBgButton.Sprite) = (slide.Name ?? "", slide.Description ?? "", slide.Sprite);
        (lPackName.Object.Active, lDescription.Object.Active) = (lPackName.Text.Length > 0, lDescription.Text.Length > 0);
        return this;
    }

    public void OnCountDown(long seconds) => lCountDown.Text = ScriptLocalization.end_in.WithTime(seconds);

    public void OnClickBtnPack()
    {
        if (!PopupStageManager.isWaiting) _offer?.PackSlideInfos.GetValueOrDefault(_offer.Key)?.Click(_offer);
    }

    protected override void OnDestroy() => _offer?.OnRemainTimeChange -= OnCountDown;
}
