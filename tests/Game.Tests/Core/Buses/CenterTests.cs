/*
 * Tests how Center makes, tags and finds features. Center.Instance is shared by the tests, so
 * Dispose clears it after each one, and Feature writes down the calls it receives to show their
 * order.
 */
using Simple;

namespace Quorvel.Game.Tests.Core;

public sealed class CenterTests : IDisposable
{
    public void Dispose() => Center.Instance.Remove<Feature>().By("x").Remove<Feature>();

    [Fact]
    public void A_feature_is_made_once_and_knows_itself_while_it_sets_itself_up()
    {
        // The second call must hand back the first object, without another round of set-up calls.
        Center.Instance.GetOrCreate<Feature>(out var made).GetOrCreate<Feature>(out var again);

        Assert.Same(made, again);
        Assert.Equal(["context", "initialize True", "start"], made!.Calls);
    }

    [Fact]
    public void A_tag_holds_for_the_next_named_call_only()
    {
        var (plain, tagged) = (new Feature(), new Feature());
        Center.Instance.Add(plain).By("x").Add(tagged);

        // All neither heeds the tag nor uses it up; the first Get does both, so the second finds
        // the plain feature.
        Center.Instance.By("x").All<IInitialize>(out var all).Get<Feature>(out var found).Get<Feature>(out var next);

        Assert.Equal((tagged, plain), (found, next));
        Assert.Contains(plain, all);
        Assert.Null(Center.Instance.Get<IInitialize>());
    }

    private sealed class Feature : IInject<IContext>, IInitialize, ITutorial
    {
        public List<string> Calls { get; } = [];

        public IContext Context
        {
            get => Center.Instance;
            set => Calls.Add("context");
        }

        /// <summary>
        /// True only if Center can already find the feature at this moment.
        /// </summary>
        public void OnInitialize() => Calls.Add($"initialize {Center.Instance.Get<Feature>() == this}");

        public void OnStart() => Calls.Add("start");
    }
}
