/*
 * Checks a state machine through states that write down each call they receive. The first test
 * follows the life of two states and mixes in misuse that must leave no trace. The second plays
 * walks written as strings, one character per move, and checks where the back requests end. States
 * are named by a character whose code is also their ID.
 */
using Lyr;

namespace Quillon.Tests;

public class StateMachineTests
{
    sealed class Machine : StateMachine;

    sealed class State(char name, List<string> steps) : IState
    {
        public bool CanGoBack { get; set; }
        public bool AddToPreviousStack { get; set; }
        /// <summary>
        /// The character converts to its code, so ChangeState('b') and the comparisons with
        /// CurrentStateID work on plain integers.
        /// </summary>
        public int GetStateID() => name;
        public void Initialize() => steps.Add($"init {name}");
        public void DoBeforeEntering() => steps.Add($"enter {name}");
        public void UpdateState() => steps.Add($"step {name}");
        public void DoBeforeLeaving() => steps.Add($"leave {name}");
        public void Release() => steps.Add($"release {name}");
    }

    /// <summary>
    /// The test framework makes a new instance of the class for each case, so no history or steps
    /// leak between them.
    /// </summary>
    readonly Machine machine = new();
    readonly List<string> steps = [];

    [Fact]
    public void States_are_told_of_every_turn_in_order_and_misuse_changes_nothing()
    {
        var first = new State('a', steps);
        machine.Initialize();
        Assert.Equal(-1, machine.CurrentStateID);
        // The first state added is entered at once. Adding it again, adding null, changing to the
        // current state and changing to an unknown one all leave no step in the list.
        machine.AddState(first);
        machine.AddState(first);
        machine.AddState(null);
        machine.AddState(new State('b', steps));
        machine.ChangeState('b');
        machine.ChangeState('b');
        machine.ChangeState('z');
        machine.Update();
        // Releasing goes through the states in the order they were added, without first leaving
        // the current one, and sets the ID back to -1.
        machine.Release();

        Assert.Equal(["init a", "enter a", "init b", "leave a", "enter b", "step b", "release a", "release b"], steps);
        Assert.Equal(-1, machine.CurrentStateID);
    }

    // Capitals are hubs, which enter the history and cannot go back; s and t are the reverse; x, y and z are pages, which do
    // both; "<" is a back request.
    [Theory]
    [InlineData("Bs<", 'B')]
    [InlineData("Bs<As<", 'A')]
    [InlineData("BCDBs<", 'B')]
    [InlineData("st<", 'A')]
    [InlineData("B<", 'B')]
    [InlineData("xy<", 'x')]
    [InlineData("xy<<", 'A')]
    [InlineData("xyzxs<<", 'A')]
    [InlineData("xsx<", 'A')]
    [InlineData("xy<z<<", 'A')]
    public void Back_leads_to_where_the_player_came_from(string walk, char end)
    {
        machine.Initialize();
        // A comes first and is therefore the starting state of each walk.
        foreach (char name in "ABCDstxyz")
        {
            machine.AddState(new State(name, steps)
            {
                AddToPreviousStack = name is not ('s' or 't'),
                CanGoBack = char.IsLower(name),
            });
        }

        // For "xyzxs<<" the return to x drops y and z from the history. The first back leads from
        // s to x and the second to A. In "B<" the hub refuses to go back, so the request changes
        // nothing.
        foreach (char move in walk)
        {
            if (move == '<') machine.GoToPreviousState();
            else machine.ChangeState(move);
        }
        Assert.Equal(end, machine.CurrentStateID);
    }
}
