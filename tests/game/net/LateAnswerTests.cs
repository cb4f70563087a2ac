/*
 * Checks that an answer asked for through a component is dropped once its node is destroyed, while
 * a request made through Constants belongs to no screen.
 */
using Lyr.Net.Transactions;

namespace Quillon.Tests;

public class LateAnswerTests
{
    sealed class Page : Component;

    [Fact]
    public void An_answer_is_dropped_only_if_the_screen_that_asked_has_gone() => Isolated.Run(() => BareGame.Play(() =>
    {
        List<APIRequestEvent> sent = [];
        List<string> heard = [];
        // Collects the requests without answering them, so that the pages can be hidden or
        // destroyed before the answers are given by hand below.
        Utils.EM.AddListener<APIRequestEvent>(sent.Add);
        var (open, hidden, closed) = (AddPage("open"), AddPage("hidden"), AddPage("closed"));
        foreach (var page in (Page[])[open, hidden, closed])
            page.CallApi<EmptyResponse>(new QuitGameRequest(), _ => heard.Add(page.Node.Name));
        Constants.CallApi<EmptyResponse>(new QuitGameRequest(), _ => heard.Add("in any case"));

        hidden.Node.Active = false;
        closed.Node.DestroyNow();
        foreach (var request in sent) request.response!(new EmptyResponse());
        Assert.Equal(["open", "hidden", "in any case"], heard);
    }));

    static Page AddPage(string name) => new Node(name).Add<Page>();
}
